#pragma once

#include "engine/core/Math.h"
#include "engine/draw/Pixels.h"

#include <memory>
#include <span>

class TextureCache;
struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

/// A picture in the graphics card's memory.
class Texture {
public:
    Texture(SDL_Renderer* renderer, int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    void upload(int x, int y, const Pixels& pixels);

    const int width;
    const int height;

private:
    friend class Renderer;
    SDL_Texture* handle;
};

/// Collects a frame's triangles and hands them to the graphics card in as few calls as their textures allow.
/// There is one way to blend, premultiplied, in which a colour with no alpha adds light.
class Renderer {
public:
    /// In pixels from the top left.
    struct Vertex {
        float x = 0, y = 0;
        Rgba8 color;
        float u = 0, v = 0;
    };

    /// Throws std::runtime_error when the window cannot be drawn in.
    Renderer(SDL_Window* window, bool vsync);
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    TextureCache& textures() { return *cache; }
    std::unique_ptr<Texture> makeTexture(int width, int height);
    int maxTextureSize() const { return textureLimit; }

    void beginFrame();
    /// Room for `count` more vertices, three a triangle, good until the next call.
    std::span<Vertex> addTriangles(Texture* texture, bool blended, std::size_t count);
    /// An upright rectangle of one colour, from its top left and bottom right corners. Only what lies inside `clip`
    /// and is not covered later is drawn.
    void addBox(Texture* texture, bool blended, const Vertex& topLeft, const Vertex& bottomRight, const Rect& clip);
    /// Promises that something opaque is about to be drawn over this area.
    void cover(const Rect& area);
    /// Forgets what was added so far, because something opaque is about to cover all of it.
    void discardFrame();
    /// Draws the frame and returns the number of draw calls that it took.
    int endFrame();

    void present();
    /// Waits until everything has really been drawn, for measurements.
    void finish() { readPixels(1, 1); }
    /// The frame last ended. Call it before `present`.
    Pixels readPixels(int width, int height);

private:
    /// A run of triangles, or the two corners of a box.
    struct Shape {
        Texture* texture = nullptr;
        bool blended = true;
        std::size_t first = 0;
        std::size_t count = 0;
        /// Of a box: what the masks leave of it, and the first of the covers that came after it.
        std::optional<Rect> area{};
        std::size_t firstCover = 0;
    };

    void appendToBatch(const Shape& shape);
    void drawBatch(Texture* texture, bool blended);

    SDL_Renderer* handle;
    int textureLimit = 0;
    std::unique_ptr<TextureCache> cache;
    std::vector<Vertex> vertices;
    std::vector<Shape> shapes;
    std::vector<Rect> covers;
    // Kept between frames for their memory.
    std::vector<Vertex> batch;
    std::vector<Rect> uncovered;
};
