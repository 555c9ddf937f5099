#pragma once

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
    struct Batch {
        Texture* texture = nullptr;
        bool blended = true;
        std::size_t first = 0;
        std::size_t count = 0;
    };

    SDL_Renderer* handle;
    int textureLimit = 0;
    std::unique_ptr<TextureCache> cache;
    std::vector<Vertex> vertices;
    std::vector<Batch> batches;
};
