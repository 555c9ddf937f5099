#include "pieces/EffectText.h"

#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"
#include "pieces/CardConfigRoot.h"

namespace EffectText {

std::string number(double value) {
    return ObjectConvert::toMPString(value);
}

std::string fill(std::string text, std::string_view placeholder, std::string_view replacement) {
    return StringConvert::replace(std::move(text), placeholder, replacement);
}

std::string fill(std::string text, std::string_view placeholder, double value) {
    if (text.find(placeholder) == std::string::npos)
        return text;
    return fill(std::move(text), placeholder, number(value));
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

std::string distinctCardNames(const std::vector<int>& cardIds) {
    std::vector<int> distinct;
    for (int cardId : cardIds)
        if (!ListConvert::contains(distinct, cardId))
            distinct.push_back(cardId);
    return cardNames(distinct);
}

} // namespace EffectText
