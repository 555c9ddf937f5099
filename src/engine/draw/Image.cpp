/*
 * Turns a node's rectangle, a sprite and a fill amount into geometry for a DrawList. `draw` drops
 * what cannot be seen, then takes one of four routes: a radial fan, nine sliced patches, repeated
 * tiles or a single sprite. `shownType` picks among the last three, and `pictureRect` and
 * `filledPart` supply the rectangles. Outside the fan, a place on screen is paired with a share of
 * the picture from 0 to 1, mostly through `shareOf`, so cutting a rectangle cuts the picture
 * instead of squeezing it.
 */
#include "engine/draw/Image.h"

#include "engine/core/Numbers.h"
#include "engine/draw/DrawList.h"
#include "engine/scene/Fields.h"

#include <algorithm>
#include <numbers>

namespace {

// Bounds the loops in `drawRepeated` for each axis, however small the tile or the material's
// scale.
constexpr int MostTilesAcross = 256;

/// Where `part` lies in `whole`, in shares of it.
Rect shareOf(const Rect& part, const Rect& whole) {
    // Divides by the size of `whole`, which therefore must not be zero. The right half of a
    // rectangle gives x from 0.5 to 1.
    return Rect::between((part.min() - whole.min()) / whole.size(), (part.max() - whole.min()) / whole.size());
}

Rect centredOn(const Rect& rect, Vec2 size) {
    return Rect::between(rect.center() - size / 2.0f, rect.center() + size / 2.0f);
}

} // namespace

void Image::describe(Fields& fields) {
    Graphic::describe(fields);
    fields.optional("sprite", sprite);
    // `Type::Auto` has no name in this list; it is the member's default.
    fields.choice("type", type,
                  {{"simple", Type::Simple},
                   {"sliced", Type::Sliced},
                   {"tiled", Type::Tiled},
                   {"tiled-x", Type::TiledX},
                   {"tiled-y", Type::TiledY},
                   {"cover", Type::Cover}});
    fields.optional("fillAmount", fillAmount);
    fields.choice("fill", fill,
                  {{"left", Fill::Left},
                   {"right", Fill::Right},
                   {"bottom", Fill::Bottom},
                   {"top", Fill::Top},
                   {"radial", Fill::Radial}});
    fields.optional("preserveAspect", preserveAspect);
    fields.optional("spriteScale", spriteScale);
    fields.optional("alphaHitThreshold", alphaHitThreshold);
}

float Image::preferredWidth() const {
    if (!sprite)
        return 0;
    // Any type other than Simple asks only for its scaled borders: borders of 12 and 8 at a scale
    // of 0.5 give 10.
    return shownType() == Type::Simple ? sprite->size.x : (sprite->border.left + sprite->border.right) * spriteScale;
}

float Image::preferredHeight() const {
    if (!sprite)
        return 0;
    return shownType() == Type::Simple ? sprite->size.y : (sprite->border.bottom + sprite->border.top) * spriteScale;
}

void Image::setNativeSize() {
    if (sprite)
        node->setSize(sprite->size);
}

// Without a sprite the answer is Simple whatever `type` says, so the sliced and tiled routes in
// `draw` may use `sprite` without a check. Sliced without a border also falls back to Simple.
Image::Type Image::shownType() const {
    if (!sprite)
        return Type::Simple;
    if (type == Type::Auto || type == Type::Sliced)
        return sprite->hasBorder() ? Type::Sliced : Type::Simple;
    return type;
}

/// Where one whole copy of the picture lies.
Rect Image::pictureRect() const {
    const Rect& rect = node->rect();
    if (!sprite)
        return rect;
    // A 100 by 50 sprite in a 200 by 200 rectangle has a stretch of (2, 4). Cover takes the larger
    // and gets 400 by 200, which sticks out 100 on either side; keeping the aspect takes the
    // smaller and gets 200 by 100.
    const Vec2 stretch = rect.size() / sprite->size;
    if (type == Type::Cover)
        return centredOn(rect, sprite->size * std::max(stretch.x, stretch.y));
    if (preserveAspect && shownType() == Type::Simple)
        return centredOn(rect, sprite->size * std::min(stretch.x, stretch.y));
    return rect;
}

// Cuts the rectangle down to the filled share, measured from the side that `fill` names. With x
// 10, width 200 and an amount of 0.25, Right gives x 160 and width 50. Radial gets the whole
// rectangle back, as `drawRadial` does its own cutting.
Rect Image::filledPart(const Rect& rect) const {
    if (fillAmount >= 1 || fill == Fill::Radial)
        return rect;
    const Vec2 size = rect.size() * fillAmount;
    switch (fill) {
    case Fill::Right:
        return {rect.max().x - size.x, rect.y, size.x, rect.height};
    case Fill::Bottom:
        return {rect.x, rect.y, rect.width, size.y};
    case Fill::Top:
        return {rect.x, rect.max().y - size.y, rect.width, size.y};
    // Only Left arrives here, since Radial has returned above.
    default:
        return {rect.x, rect.y, size.x, rect.height};
    }
}

bool Image::contains(Vec2 point) const {
    if (!Graphic::contains(point))
        return false;
    if (alphaHitThreshold <= 0 || !sprite)
        return true;
    // The alpha is looked up by the point's share of the picture, not of the node, so that a
    // centred or overhanging picture is tested where it is drawn.
    const Rect picture = pictureRect();
    return sprite->alphaAt((point - picture.min()) / picture.size()) >= alphaHitThreshold;
}

void Image::draw(DrawList& list) {
    const Rect& rect = node->rect();
    // An empty rectangle must leave here, because later steps divide by its size. The negated
    // comparison also turns away a fill amount that is not a number.
    if (rect.isEmpty() || !(fillAmount > 0) || !list.shows(rect))
        return;
    // The fan ignores `type` and shows the whole picture. A full radial image goes on to the
    // ordinary routes.
    if (fill == Fill::Radial && fillAmount < 1)
        return drawRadial(list, pictureRect());

    switch (shownType()) {
    case Type::Sliced:
        return drawSliced(list, filledPart(rect));
    case Type::Tiled:
        return drawRepeated(list, rect, sprite->size * spriteScale);
    case Type::TiledX:
        // One tile takes the full height and keeps its proportions: a 64 by 32 sprite in a
        // rectangle 16 high gives tiles of 32 by 16.
        return drawRepeated(list, rect, sprite->size * (rect.height / sprite->size.y));
    case Type::TiledY:
        return drawRepeated(list, rect, sprite->size * (rect.width / sprite->size.x));
    default:
        break;
    }
    const Rect picture = pictureRect();
    // A material that scrolls or scales turns the single picture into a tile as large as itself,
    // which `drawRepeated` then shifts and divides.
    if (sprite && material && (material->textureOffset() != Vec2(0) || material->textureScale() != Vec2(1)))
        return drawRepeated(list, picture, picture.size());
    // Cover cuts to the node's rectangle, the others to the picture. The 200 wide middle of a 400
    // wide picture becomes the share from 0.25 to 0.75.
    const Rect shown = filledPart(type == Type::Cover ? rect : picture);
    list.sprite(sprite, shown, {}, shareOf(shown, picture));
}

void Image::drawSliced(DrawList& list, const Rect& rect) const {
    const Sprite::Border& border = sprite->border;
    const Vec2 low(border.left, border.bottom);
    const Vec2 high(border.right, border.top);
    // Corners that do not fit shrink together and so stay round. Only a bar that is running out is squeezed.
    const Vec2 room = glm::min(rect.size() / glm::max(low + high, Vec2(1)), Vec2(spriteScale));
    // Measured on the full node, not on the filled `rect`, so the corner size stays the same while
    // a bar shortens. With borders of 20 and 20, a bar cut to a width of 20 has a `room` of 0.5,
    // and its ends become 10 wide each but keep their height. The lower limit of 1 avoids dividing
    // by zero on an axis without borders.
    const Vec2 fullRoom = node->size() / glm::max(low + high, Vec2(1));
    const float cornerScale = std::min({fullRoom.x, fullRoom.y, spriteScale});
    const Vec2 scale = glm::min(room, Vec2(cornerScale));

    // Four corner points give three columns and three rows, with row 0 at the bottom.
    const Vec2 edges[] = {rect.min(), rect.min() + low * scale, rect.max() - high * scale, rect.max()};
    const TextureRegion& region = list.region(sprite, cornerScale);
    // The stretched middle keeps half a texel from the rim, which would otherwise smear far into it.
    const Vec2 lowCut = low / sprite->size;
    const Vec2 highCut = 1.0f - high / sprite->size;
    // Capped at half the middle's width, so the two inset cuts can meet but not cross when the
    // borders leave little or no middle.
    const Vec2 inset = glm::min(0.5f / Vec2(region.width, region.height), (highCut - lowCut) / 2.0f);
    const Vec2 from[] = {Vec2(0), lowCut + inset, highCut};
    const Vec2 to[] = {lowCut, highCut - inset, Vec2(1)};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            list.patch(region, Rect::between({edges[column].x, edges[row].y}, {edges[column + 1].x, edges[row + 1].y}),
                       Rect::between({from[column].x, from[row].y}, {to[column].x, to[row].y}));
}

void Image::drawRepeated(DrawList& list, const Rect& rect, Vec2 tile) const {
    Vec2 start = rect.min();
    if (material) {
        // Must come before the offset is applied, as that counts in scaled tiles. A scale of 2
        // halves the tile; zero or less is raised to the smallest scale.
        tile /= glm::max(material->textureScale(), Vec2(1.0f / MostTilesAcross));
        // The fraction puts the start less than one tile before the rectangle, leaving no gap at
        // the low edge. An offset of -0.25 acts as 0.75.
        start -= glm::fract(material->textureOffset()) * tile;
    }
    tile = glm::max(tile, rect.size() / static_cast<float>(MostTilesAcross));
    const Rect shown = filledPart(rect);
    // Counted over the whole rectangle, so the filling does not move the tiles. A width of 100
    // with tiles of 32 gives 3.125, hence four columns, the last showing an eighth of the picture.
    const Vec2 count = (rect.max() - start) / tile;
    const TextureRegion& region = list.region(sprite, tile.y / sprite->size.y);
    for (int row = 0; row < ceilToInt(count.y); ++row) {
        for (int column = 0; column < ceilToInt(count.x); ++column) {
            const Rect whole =
                Rect::between(start + tile * Vec2(column, row), start + tile * Vec2(column + 1, row + 1));
            const Rect part = whole.intersection(shown);
            list.patch(region, part, shareOf(part, whole));
        }
    }
}

/// A fan that sweeps clockwise from the top, an eighth of a turn at a time so that it meets every corner.
void Image::drawRadial(DrawList& list, const Rect& rect) const {
    // Uses the same share for the place and the picture, so the fan uncovers the picture without
    // distorting it.
    const auto at = [&](Vec2 uv) { return DrawList::Vertex{rect.min() + uv * rect.size(), uv, {}}; };
    std::vector<DrawList::Vertex> fan{at(Vec2(0.5f))};
    std::vector<int> indices;
    // An amount of 0.3 gives rim points at 0, 0.125, 0.25 and 0.3 of a turn, and so three
    // triangles.
    for (int eighth = 0; eighth <= ceilToInt(fillAmount * 8); ++eighth) {
        const float angle = std::min(static_cast<float>(eighth) / 8, fillAmount) * 2 * std::numbers::pi_v<float>;
        const Vec2 direction(std::sin(angle), std::cos(angle));
        // Dividing by the larger component pushes the point out to the edge: at 45 degrees both
        // are about 0.707, which lands on the corner (1, 1).
        fan.push_back(at(0.5f + direction * (0.5f / std::max(std::abs(direction.x), std::abs(direction.y)))));
        // Vertex 0 is the centre and `eighth + 1` the rim point just added, so the first rim point
        // has no triangle yet.
        if (eighth > 0)
            indices.insert(indices.end(), {0, eighth, eighth + 1});
    }
    list.mesh(sprite, fan, indices, sprite ? rect.width / sprite->size.x : 1);
}
