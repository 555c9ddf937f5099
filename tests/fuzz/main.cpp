// trifold-fuzz TARGET CORPUS [libFuzzer's options], or TARGET FILE to play one input again.

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "fuzz/Damage.h"
#include "fuzz/FuzzTarget.h"

#include <fmt/format.h>

#include <cstdint>
#include <cstdlib>

extern "C" {
int LLVMFuzzerRunDriver(int* argc, char*** argv, int (*feed)(const std::uint8_t*, std::size_t));
std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t capacity);

/// libFuzzer's own changes seldom leave JSON well formed, so most inputs that are JSON have their values damaged.
std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t capacity, unsigned seed) {
    std::mt19937 random(seed);
    const std::string input(data, data + size);
    if (!(input.starts_with('{') || input.starts_with('[')) || random() % 4 == 0)
        return LLVMFuzzerMutate(data, size, capacity);
    return Damage::toValues(input, random).copy(reinterpret_cast<char*>(data), capacity);
}
}

namespace {

std::unique_ptr<FuzzTarget> target;
bool isReplay = false;

int feed(const std::uint8_t* data, std::size_t size) {
    target->probe({data, data + size});
    if (isReplay)
        target->feed({data, data + size});
    return 0;
}

void plantSamples(const std::filesystem::path& corpus) {
    int number = 0;
    for (const std::string& sample : target->samples())
        if (const auto failure = Files::write(corpus / fmt::format("sample{}", ++number), sample))
            throw std::system_error(failure, corpus.string());
}

} // namespace

int main(int argc, char** argv) {
    if (argc < 3) {
        fmt::print("usage: trifold-fuzz {} CORPUS|FILE [-option=value...]\n", fmt::join(FuzzTarget::names(), "|"));
        return EXIT_FAILURE;
    }
    isReplay = Files::exists(argv[2]);
    Log::setConsoleLevel(isReplay ? Log::Level::Warning : Log::Level::Off);
    target = FuzzTarget::make(argv[1]);
    if (!isReplay)
        plantSamples(argv[2]);
    // libFuzzer leaves through `exit`. The game must stop before the statics that a first input makes are destroyed.
    target->feed("[]");
    target->probe("[]");
    std::atexit([] { target.reset(); });

    argv[1] = argv[0];
    ++argv;
    --argc;
    return LLVMFuzzerRunDriver(&argc, &argv, feed);
}
