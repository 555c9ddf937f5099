#pragma once

#include "screens/widgets/TripUI.h"

class CardData;
class CardDisplayObject;
class CommonBtn;
class Text;

/// A stop at which a character works on the hero's pieces. The template is built on `Widgets/Workshop`.
class WorkshopUI : public TripUI {
public:
    Ref<CommonBtn> closeBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

protected:
    /// Takes a window that this one has opened to ask something, so that it never outlives this one.
    template <class Window>
    Window* ask(Window* window) {
        closeQuestion();
        question = window;
        return window;
    }

private:
    void closeQuestion();

    Handle<BaseUI> question;
};

/// A workshop whose pieces lie in one scrolling list.
class ListWorkshopUI : public WorkshopUI {
public:
    Ref<Text> titleLabel;
    Ref<Node> cardNodeTr;

    Refs<CardDisplayObject> cardDisplayObjectList;

    void describe(Fields& fields) override;
    void stop() override;

    /// Shows the pieces by type, and within a type from the lowest level up.
    void refreshList(Refs<CardData> cards);

protected:
    virtual void pick(CardData* card) = 0;

private:
    void clickRow(CardData* card);
};

/// A workshop whose entries come a page at a time.
class PagedWorkshopUI : public WorkshopUI {
public:
    Ref<Node> pager;
    Ref<CommonBtn> leftPageBtn, rightPageBtn;
    Ref<Text> pageLabel;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

    int currentPage() const { return page; }
    /// A page that does not exist gives the nearest one.
    void setCurrentPage(int value);

protected:
    /// Like `setCurrentPage`, but also redraws the page that is already shown.
    void showPage(int value);

    virtual int pageCount() const = 0;
    virtual void createNodes() = 0;
    virtual void clearNodes() = 0;

private:
    int page = 0;
};
