#pragma once

class Material;

/// The materials that the whole interface shares.
namespace MaterialDefine {

Material* UIDefaultMaterial();
Material* UIGrayMaterial();
Material* UIHighLightMaterial();

} // namespace MaterialDefine
