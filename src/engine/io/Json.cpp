/*
 * Parsing and writing take separate routes. `parse` lets the library send events to
 * `ValueBuilder`, which assembles values without an intermediate document; any handler that
 * returns false ends the parse. `write` first turns the value into an ordered document, recursing
 * through lists and dictionaries, and then prints that.
 */
#include "engine/io/Json.h"

#include <fmt/core.h>
#include <nlohmann/json.hpp>

#include <charconv>
#include <cmath>

namespace {
using Document = nlohmann::ordered_json;

/// Builds values straight from the parser's events. The method names are the parser's.
class ValueBuilder {
public:
    Value root;
    std::string error;

    bool null() { return add(nullptr); }
    bool boolean(bool flag) { return add(flag); }
    bool number_integer(std::int64_t number) { return add(number); }
    bool number_unsigned(std::uint64_t number) {
        // Whole numbers beyond the signed range become doubles: 9223372036854775808 is kept as a
        // fraction, with a double's precision.
        return number > INT64_MAX ? add(static_cast<double>(number)) : add(number);
    }
    bool number_float(double number, const std::string&) { return add(number); }
    bool string(std::string& text) { return add(std::move(text)); }
    bool binary(Document::binary_t&) { return false; }
    bool start_object(size_t) { return open(Dictionary()); }
    bool start_array(size_t) { return open(List()); }
    bool end_object() { return close(); }
    bool end_array() { return close(); }

    // Held until the member's value arrives. A nested object may overwrite it, as `open` has by
    // then stored that object under its own key.
    bool key(std::string& name) {
        _key = std::move(name);
        return true;
    }

    bool parse_error(size_t, const std::string&, const std::exception& failure) {
        // Skip the library's own error code, which stands in brackets at the front.
        const std::string message = failure.what();
        error = message.substr(message.find("] ") + 2);
        return false;
    }

private:
    // The value goes into the innermost open container, or becomes the root when none is open.
    bool add(Value value) {
        if (_open.empty())
            root = std::move(value);
        else if (List list = _open.back().list())
            list.push_back(std::move(value));
        else
            _open.back().dictionary()[_key] = std::move(value);
        return true;
    }

    bool open(const Value& container) {
        // With 256 containers open, the next one is refused. Returning false stops the parser, and
        // the message set here reaches the caller.
        if (_open.size() >= Json::MaxDepth) {
            error = fmt::format("nested deeper than {} levels", Json::MaxDepth);
            return false;
        }
        // The container is attached to its parent while still empty, and a copy goes on the stack.
        // This relies on copies of a list or dictionary sharing their contents, so that later
        // items appear in the parent too.
        add(container);
        _open.push_back(container);
        return true;
    }

    bool close() {
        _open.pop_back();
        return true;
    }

    // The containers begun and not yet ended, innermost last.
    std::vector<Value> _open;
    std::string _key;
};

/// JSON has no numbers for these, so they travel as the texts that the number conversions accept.
Document fractionDocument(double number) {
    if (std::isnan(number))
        return "NaN";
    if (std::isinf(number))
        return number > 0 ? "Infinity" : "-Infinity";
    return number;
}

/// The double with the float's shortest digits, so that 0.1f is written as 0.1.
double widenByDigits(float number) {
    char digits[32];
    double widened = number;
    // Writes the shortest digits that identify the float and reads them as a double: 0.1f becomes
    // `1e-01` and then 0.1, where a plain cast would print as 0.10000000149011612. Infinities and
    // NaN survive the trip and are handled by `fractionDocument`.
    std::from_chars(digits, std::to_chars(digits, std::end(digits), number, std::chars_format::scientific).ptr,
                    widened);
    return widened;
}

Document toDocument(const Value& value) {
    if (const auto* flag = value.getIf<bool>())
        return *flag;
    if (const auto* whole = value.getIf<std::int64_t>())
        return *whole;
    if (const auto* single = value.getIf<float>())
        return fractionDocument(widenByDigits(*single));
    if (const auto* fraction = value.getIf<double>())
        return fractionDocument(*fraction);
    if (const auto* text = value.getIf<std::string>())
        return *text;
    if (const auto* list = value.getIf<List>()) {
        Document::array_t items;
        for (const Value& item : *list)
            items.push_back(toDocument(item));
        return items;
    }
    if (const auto* dictionary = value.getIf<Dictionary>()) {
        // The ordered document stores members as a vector of pairs, so they are appended and keep
        // the dictionary's order.
        Document::object_t members;
        members.reserve(dictionary->size());
        for (const auto& [name, member] : *dictionary)
            members.emplace_back(name, toDocument(member));
        return members;
    }
    return nullptr;
}
} // namespace

// A failed parse drops what was built so far. The text `null` gives the same result as a failure,
// so callers who care must look at `error`, which is left untouched on success.
Value Json::parse(std::string_view text, std::string* error) {
    ValueBuilder builder;
    if (Document::sax_parse(text, &builder))
        return builder.root;
    if (error)
        *error = builder.error;
    return nullptr;
}

std::string Json::write(const Value& value) {
    // No indentation, and characters outside ASCII stay as they are. Invalid UTF-8 is written as
    // the replacement character, where the default would throw.
    return toDocument(value).dump(-1, ' ', false, Document::error_handler_t::replace);
}
