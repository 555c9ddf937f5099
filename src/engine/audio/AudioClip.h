#pragma once

#include "engine/core/Object.h"

#include <memory>
#include <string>

/// A sound or a tune, kept as its encoded file. A sound is decoded the first time it plays; a tune
/// is streamed.
class AudioClip : public Object {
public:
    AudioClip(std::string name, std::string bytes);
    ~AudioClip() override;

    const std::string name;

private:
    friend class AudioSource;
    struct Decoded;

    const std::string bytes;
    std::unique_ptr<Decoded> decoded;
};
