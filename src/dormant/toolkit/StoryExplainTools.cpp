/*
 * Walks a script line by line and builds its pages in the members of one shared object. A page
 * command closes the page before it, opens the next under a new paragraph number and fills in its
 * fields, and plain lines then collect in that page. The last page has no successor to close it,
 * so StoryExplainer does that itself. Init clears the state at the start of a run, so nothing left
 * by an earlier script, even one that threw halfway, carries over.
 */
#include "dormant/toolkit/StoryExplainTools.h"

#include "dormant/toolkit/TextLib.h"
#include "engine/core/Lists.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"

namespace ZentuFrameWork {
namespace {

/// The caption of a page's only button, in the text library.
constexpr int OnlyButtonText = 15;

const std::string& storyWord(const std::vector<std::string>& words, std::size_t index) {
    if (index >= words.size())
        throw ConversionError("A story command has too few fields: " + words.back());
    return words[index];
}

int storyNumber(const std::vector<std::string>& words, std::size_t index) {
    return ObjectConvert::toInt(storyWord(words, index));
}

// Numbers the fields in [begin, end) from 1. "%$check$5$7$9" splits into %, check, 5, 7, 9, so a
// range from 3 to 5 gives {1: 7, 2: 9}. An empty or reversed range gives no targets.
StoryTargets storyTargets(const std::vector<std::string>& words, std::size_t begin, std::size_t end) {
    StoryTargets targets;
    for (std::size_t index = begin; index < end; ++index)
        targets.emplace(countOf(targets) + 1, storyNumber(words, index));
    return targets;
}

} // namespace

void StoryExplainTools::Init() {
    story = {};
    page = btnsPage = nullptr;
    pageID = praID = 0;
}

StoryExplainTools::Story StoryExplainTools::StoryExplainer(const StoryLines& script) {
    Init();
    for (int number = 0; number < countOf(script); ++number) {
        // at() throws when a number is absent from the map, which is how a gap in the numbering is
        // noticed.
        const std::string& line = script.at(number);
        if (line.empty())
            Log::warning("empty line:{}", number);
        else if (line.starts_with('%'))
            TextCodeExplain(line);
        else if (page)
            page->pageText.emplace(countOf(page->pageText), line);
    }
    PageEndMaker();
    return story;
}

// The old page must be closed before praID moves on, since PageEndMaker files it under the current
// number. With "%$pg$7" and then "%$text" at the top of a script, paragraph 0 is filed as Start,
// praID becomes 1 and pageToPra maps 7 to 1. The exchange uses the mark up, so the following page
// starts unmarked.
template <class Page>
Page& StoryExplainTools::PageHeadMaker() {
    PageEndMaker();
    ++praID;
    if (const int mark = std::exchange(pageID, 0); mark != 0 && !story.pageToPra.emplace(mark, praID).second)
        throw ConversionError(fmt::format("A story uses the page mark {} twice", mark));
    const auto opened = create<Page>();
    page = opened;
    return *opened;
}

// Before the first page this records only the Start type, so paragraph 0 has a type but no entry
// in explainedStory.
void StoryExplainTools::PageEndMaker() {
    story.praToPageType[praID] = page ? page->storyPageType : EnumStoryPageType::Start;
    if (page)
        story.explainedStory[praID] = page;
}

void StoryExplainTools::TextCodeExplain(const std::string& line) {
    const Words words = StringConvert::split(line, '$');
    // Field 0 is the "%" in front of the first "$", so the command is field 1 and its arguments
    // start at 2.
    const std::string& command = storyWord(words, 1);
    if (command == "pg") {
        pageID = storyNumber(words, 2);
    } else if (command == "text") {
        PageHeadMaker<TextPage>();
    } else if (command == "speak") {
        auto& speech = PageHeadMaker<SpeakPage>();
        speech.roleName = storyWord(words, 2);
        speech.rolePic = storyWord(words, 3);
    } else if (command == "card") {
        PageHeadMaker<CardPage>().cardID = storyNumber(words, 2);
    } else if (command == "check") {
        auto& check = PageHeadMaker<CheckPage>();
        check.checkId = storyNumber(words, 2);
        check.checkTo = storyTargets(words, 3, words.size());
    } else if (command == "goto") {
        openButtonPage(words, line);
    } else if (command == "btn") {
        // Scripts end a button's line with a field that means nothing.
        addButton(storyWord(words, 2), storyNumber(words, 3), storyTargets(words, 4, words.size() - 1));
    } else if (command == "event") {
        auto& event = PageHeadMaker<EventPage>();
        event.valueType = storyWord(words, 2);
        event.changeSymbol = storyWord(words, 3);
        event.changevalue = storyWord(words, 4);
    } else {
        // An unknown command is skipped and the current page stays open, so text after it still
        // joins that page.
        Log::info("Not Find $Type ! word: {}", line);
    }
}

void StoryExplainTools::openButtonPage(const Words& words, const std::string& line) {
    static const Words kinds{"1btn", "2btn", "3btn", "4btn"};
    btnsPage = &PageHeadMaker<BtnsPage>();
    btnsPage->title = storyWord(words, 3);
    btnsPage->text = storyWord(words, 4);
    // The checked reads of fields 3 and 4 have already proved that words[2] exists. "3btn" is at
    // index 2 and gives 3; an unlisted kind gives 0.
    btnsPage->btnCount = indexOf(kinds, words[2]) + 1;
    if (btnsPage->btnCount == 0)
        Log::info("Not Find btnType ! word: {}", line);
    else if (btnsPage->btnCount == 1)
        addButton(TextLib::Instance()->GetString(OnlyButtonText), 0, {{1, storyNumber(words, 5)}});
}

void StoryExplainTools::addButton(const std::string& text, int checkId, StoryTargets targets) {
    if (!btnsPage)
        throw ConversionError("A story has a button before any button page: " + text);
    // The count so far is the next free index, and the three maps share it.
    const int button = countOf(btnsPage->btnText);
    btnsPage->btnText[button] = text;
    btnsPage->btnCheckID[button] = checkId;
    btnsPage->checkTo[button] = std::move(targets);
}

} // namespace ZentuFrameWork
