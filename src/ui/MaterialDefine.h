#pragma once

class Material;

/// The materials that the whole interface shares.
namespace MaterialDefine {

Material* UIDefaultMaterial(); // Dormant.
Material* UIGrayMaterial();    // Dormant.
Material* UIHighLightMaterial();

} // namespace MaterialDefine
