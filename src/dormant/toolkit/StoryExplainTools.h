#pragma once

#include "foundation/Singleton.h"

#include <map>
#include <string>
#include <vector>

namespace ZentuFrameWork {

enum class EnumStoryPageType { Unkown, Start, TextPage, SpeakPage, CardPage, CheckPage, BtnsPage, EventPage };
enum class EnumInboxType { None, Text, Speak };

/// Texts by line number, from 0.
using StoryLines = std::map<int, std::string>;
/// The page mark that each outcome, from 1, leads to.
using StoryTargets = std::map<int, int>;

struct BaseStoryPage : Object {
    explicit BaseStoryPage(EnumStoryPageType type) : storyPageType(type) {}

    const EnumStoryPageType storyPageType;
    StoryLines pageText;
};

struct TextPage : BaseStoryPage {
    TextPage() : BaseStoryPage(EnumStoryPageType::TextPage) {}

    EnumInboxType inboxType = EnumInboxType::Text;
};

struct SpeakPage : BaseStoryPage {
    SpeakPage() : BaseStoryPage(EnumStoryPageType::SpeakPage) {}

    EnumInboxType inboxType = EnumInboxType::Speak;
    std::string roleName, rolePic;
};

struct CardPage : BaseStoryPage {
    CardPage() : BaseStoryPage(EnumStoryPageType::CardPage) {}

    int cardID = 0;
};

struct CheckPage : BaseStoryPage {
    CheckPage() : BaseStoryPage(EnumStoryPageType::CheckPage) {}

    int checkId = 0;
    StoryTargets checkTo;
};

struct BtnsPage : BaseStoryPage {
    BtnsPage() : BaseStoryPage(EnumStoryPageType::BtnsPage) {}

    /// By button, from 0.
    std::map<int, std::string> btnText;
    std::map<int, int> btnCheckID;
    std::map<int, StoryTargets> checkTo;
    std::string title, text;
    int btnCount = 0;
};

struct EventPage : BaseStoryPage {
    EventPage() : BaseStoryPage(EnumStoryPageType::EventPage) {}

    std::string valueType, changeSymbol, changevalue;
};

/// Turns a story script into pages. A line that starts with "%" is a command, with "$" between its
/// fields; any other line is text for the page opened last:
///
///     %$pg$7                   marks the next page as 7
///     %$text                   %$speak$NAME$PICTURE        %$card$CARD
///     %$check$CHECK$T1$T2      %$event$TYPE$SYMBOL$VALUE
///     %$goto$2btn$TITLE$TEXT   then, for each button, %$btn$TEXT$CHECK$T1$T2$0
class StoryExplainTools : public Singleton<StoryExplainTools> {
public:
    /// Paragraph 0 is the start; the pages follow from 1.
    struct Story {
        std::map<int, Ref<BaseStoryPage>> explainedStory;
        /// The paragraph of each page mark.
        std::map<int, int> pageToPra;
        std::map<int, EnumStoryPageType> praToPageType;
    };

    /// Throws for a gap in the line numbers, a malformed command, a mark used twice, or a button without a page.
    Story StoryExplainer(const StoryLines& script);

private:
    using Words = std::vector<std::string>;

    void Init() override;
    void TextCodeExplain(const std::string& line);
    template <class Page>
    Page& PageHeadMaker();
    void PageEndMaker();
    void openButtonPage(const Words& words, const std::string& line);
    void addButton(const std::string& text, int checkId, StoryTargets targets);

    Story story;
    /// The page being built; null before the first.
    Ref<BaseStoryPage> page;
    Ref<BtnsPage> btnsPage;
    /// The mark that the next page gets, or 0.
    int pageID = 0;
    int praID = 0;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::StoryExplainTools;
