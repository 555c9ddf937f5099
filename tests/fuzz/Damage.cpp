/*
 * Damages well-formed input for fuzzing, either as raw bytes or as values inside a JSON document
 * that stays well formed. The value path parses the input, lists the places where a value stands,
 * strikes a few at random and writes the document back. Randomness comes from the caller's
 * generator, so the same seed and input repeat the same damage.
 */
#include "fuzz/Damage.h"

#include "engine/io/Json.h"

#include <limits>

namespace {

/// A large input is slow to read, so it takes many blows at once.
constexpr std::size_t ValuesPerBlow = 100;

Value oddValue(std::mt19937& random) {
    using Int = std::numeric_limits<int>;
    const std::vector<Value> odd{nullptr, true,       0,          -1,     1,           2,           7,  1000,
                                 0.5,     -1e30,      1e30,       1e300,  Int::max(),  Int::min(),  "", "NaN",
                                 "{0}{",  "Infinity", "nonsense", List(), List{0, -1}, Dictionary()};
    return odd[random() % odd.size()];
}

/// A member of an object or an element of a list.
struct Place {
    Value container;
    std::string key;
    std::size_t index = 0;

    // Containers are shared handles, so writing here changes the document itself, even through a
    // const Place.
    Value& value() const { return container.list() ? container.list()[index] : container.dictionary()[key]; }
};

void collectPlaces(const Value& container, std::vector<Place>& places) {
    for (const auto& [key, member] : container.dictionary()) {
        places.push_back({container, key});
        collectPlaces(member, places);
    }
    for (std::size_t index = 0; index < container.list().size(); ++index) {
        places.push_back({container, "", index});
        collectPlaces(container.list().at(index), places);
    }
}

void strike(const Place& place, const Place& other, std::mt19937& random) {
    // Goes through text to get a separate tree. Storing the value itself could put a container
    // inside itself, and writing the document would not end.
    const auto copyOf = [](const Place& source) { return Json::parse(Json::write(source.value())); };
    const auto kind = random() % 6;
    if (kind == 0 && place.container.dictionary()) {
        place.container.dictionary().erase(place.key);
    } else if (kind == 0) {
        // A list grows instead of shrinking, which keeps the recorded indexes valid.
        place.container.list().push_back(copyOf(place));
    } else {
        const Value replacement = kind == 1 ? copyOf(other) : oddValue(random);
        place.value() = replacement;
    }
}

} // namespace

std::string Damage::toBytes(const std::string& sound, std::mt19937& random) {
    std::string input = sound;
    // Stops when nothing is left, since the remainder by a size of 0 is undefined.
    for (auto blows = 1 + random() % 4; blows > 0 && !input.empty(); --blows) {
        const std::size_t at = random() % input.size();
        const std::size_t length = 1 + random() % 16;
        const auto kind = random() % 10;
        // Of ten kinds, four overwrite a byte, three repeat a piece elsewhere, two cut out up to
        // 16 bytes and one drops the whole tail.
        if (kind < 4)
            input[at] = static_cast<char>(random());
        else if (kind < 7)
            input.insert(random() % input.size(), input.substr(at, length));
        else
            input.erase(at, kind < 9 ? length : std::string::npos);
    }
    return input;
}

std::string Damage::toValues(const std::string& input, std::mt19937& random) {
    const Value document = Json::parse(input);
    std::vector<Place> places;
    collectPlaces(document, places);
    // A bare value or an empty container has no places to strike.
    if (places.empty())
        return toBytes(input, random);
    // With 1000 places this gives 1 to 12 blows. One that lands inside an already replaced
    // container no longer shows.
    for (auto blows = 1 + random() % (2 + places.size() / ValuesPerBlow); blows > 0; --blows) {
        const Place& place = places[random() % places.size()];
        const Place& other = places[random() % places.size()];
        strike(place, other, random);
    }
    return Json::write(document);
}
