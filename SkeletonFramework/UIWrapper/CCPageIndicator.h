#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/TypingField.h"

class CCPageIndicator;

/** `notifyDidInput` comes when the player has typed a page and closed the keyboard, `notifyInputInvalid`
 *  when the field is empty then, and the keyboard stays. If another field asks for the keyboard, an empty one
 *  lets it go and shows its page again. */
struct CCPageIndicatorDelegate : TypingDelegate<CCPageIndicator> {
    /** An arrow leads to this page. */
    virtual void notifyIndicateToPage(CCPageIndicator* indicator, int page) {}
};

/** The small navigator under every paged list: an arrow, the page, "/", how many there are, an arrow. The
 *  arrows go round at both ends, and the page can be typed. Pages count from 1. */
class CCPageIndicator : public TypingField<CCPageIndicator, CCPageIndicatorDelegate> {
public:
    /** `arrowPicture` by id and pointing left; arrows of text without one. */
    static CCPageIndicator* CCPageIndicatorWithConfigure(const Rect& rect, bool showMaxPage, int maxPage,
                                                         int curPage, int arrowPicture) {
        return make<CCPageIndicator>(rect, showMaxPage, maxPage, curPage, arrowPicture);
    }
    bool init(const Rect& rect, bool showMaxPage, int maxPage, int curPage, int arrowPicture);

    /** Hears every page that the player turns to, by an arrow or by typing it. */
    void onTurn(std::function<void(int page)> function) { turned = std::move(function); }

    void setPageDelegate(CCPageIndicatorDelegate* value) { setTextFieldDelegate(value); }
    CCPageIndicatorDelegate* getPageDelegate() const { return getTextFieldDelegate().get(); }

    /** Past the end comes the first page, and 0 is the last. */
    void setCurPage(int page, bool notify);
    int getCurPage() const { return curPage; }
    /** The current page stays as it is, even beyond the new end. */
    void setMaxPage(int count);
    int getMaxPage() const { return maxPage; }
    bool getShowMaxPage() const { return maxPageLabel->isVisible(); }

    void forward() { turnTo(curPage < maxPage ? curPage + 1 : 1, true); }
    void backward() { turnTo(curPage > 1 ? curPage - 1 : maxPage, true); }

    void touchEnded(const Touch& touch) override;

protected:
    bool refusesDetach(TextField* field) override;
    bool refusesInsert(TextField* field, const std::string& text) override;

private:
    void addArrows(int picture);
    void turnTo(int page, bool notify);
    std::function<void(int)> turned;
    int maxPage = 1, curPage = 1;
    int pageBeforeTyping = 1;
    Ref<CCLabelExt> maxPageLabel;
};
