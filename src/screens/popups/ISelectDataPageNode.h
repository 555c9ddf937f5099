#pragma once

#include "data/ISelectCardData.h"
#include "ui/CustomUIComponent.h"

#include <vector>

class CommonBtn;
class RankCellNode;
class Text;

/// Shows any list of entries in a fixed grid of tiles, a page at a time.
class ISelectDataPageNode : public CustomUIComponent {
public:
    /// In display order; their number is the page size.
    Refs<RankCellNode> cellNodes;
    Ref<Node> pagePanel;
    Ref<CommonBtn> leftBtn, rightBtn;
    Ref<Text> pageLabel;

    /// The pages.
    std::vector<Refs<ISelectCardData>> dataList;
    bool showPageWhenOne = false;

    void describe(Fields& fields) override;

    void start(bool showPageWhenOne);
    void stop();

    /// Replaces the content and shows the first page.
    void setDatas(const Refs<ISelectCardData>& entries);
    template <class T>
    void setDatas(const Refs<T>& entries) {
        Refs<ISelectCardData> plain;
        for (T* entry : entries)
            plain.emplace_back(entry);
        setDatas(plain);
    }

    int currentPage() const { return page; }
    void setCurrentPage(int value);
    void refreshView();
    void clickLeftBtnAction();
    void clickRightBtnAction();

private:
    int page = 0;
};
