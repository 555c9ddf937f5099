/*
 * Turns effect templates into finished text by plain string replacement. A numeric fill first
 * writes the number and then picks the singular or plural wording that depends on it. The name
 * lists are built with the same append that joins lines, so an empty name leaves no stray
 * separator.
 */
#include "pieces/EffectText.h"

#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"
#include "pieces/CardConfigRoot.h"

namespace {

/// Replaces every "<opening>singular|plural}" by one of its two forms.
std::string chooseForms(std::string text, const std::string& opening, bool singular) {
    for (auto start = text.find(opening); start != std::string::npos; start = text.find(opening, start)) {
        const std::size_t first = start + opening.size();
        const std::size_t bar = text.find('|', first);
        // A missing bar makes this search fail too, so one check covers both and an unfinished
        // group stays in the text as it is.
        const std::size_t end = text.find('}', bar);
        if (end == std::string::npos)
            break;
        const std::string form = singular ? text.substr(first, bar - first) : text.substr(bar + 1, end - bar - 1);
        text.replace(start, end + 1 - start, form);
    }
    return text;
}

} // namespace

namespace EffectText {

std::string number(double value) {
    return ObjectConvert::toMPString(value);
}

std::string fill(std::string text, std::string_view placeholder, std::string_view replacement) {
    return StringConvert::replace(std::move(text), placeholder, replacement);
}

std::string fill(std::string text, std::string_view placeholder, double value) {
    // Without its closing brace, "{value" matches both "{value}" and "{value|", so text with only
    // a word choice is still processed.
    const std::string_view opening = placeholder.substr(0, placeholder.size() - 1);
    if (text.find(opening) == std::string::npos)
        return text;
    // The number must go in first. With 3, "{value|once|{value} times}" becomes "{value|once|3
    // times}" and then "3 times"; otherwise the inner brace would end the group too early. Only
    // exactly 1 is singular, so 0 and 1.5 take the plural.
    return chooseForms(fill(std::move(text), placeholder, number(value)), fmt::format("{}|", opening), value == 1);
}

void append(std::string& text, const std::string& part, std::string_view separator) {
    if (StringConvert::IsNullOrEmpty(part))
        return;
    if (!StringConvert::IsNullOrEmpty(text))
        text += separator;
    text += part;
}

std::string cardNames(const std::vector<int>& cardIds) {
    std::string names;
    for (const auto& config : CardConfigRoot::loaded()->getConfigs(cardIds))
        append(names, config->name(), "/");
    return names;
}

// Keeps the first appearance of each id: 5, 3, 5 is named as 5, 3.
std::string distinctCardNames(const std::vector<int>& cardIds) {
    std::vector<int> distinct;
    for (int cardId : cardIds)
        if (!ListConvert::contains(distinct, cardId))
            distinct.push_back(cardId);
    return cardNames(distinct);
}

} // namespace EffectText
