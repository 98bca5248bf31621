/*
 * Gives each occasion bit a notification of its own, which closeAt observes and closeFloating
 * posts.
 */
#include "SkeletonFramework/UIWrapper/Floating.h"

static std::string noticeOf(unsigned occasion) { return "OCCASION_" + std::to_string(occasion); }

void closeAt(unsigned occasions, Trackable* thing, const std::function<void()>& close) {
    // Doubling visits the single bits 1 to 64: PageHides | LogOut is 66 and observes 2 and 64.
    for (unsigned each = PageStarts; each <= LogOut; each *= 2)
        if (occasions & each) Notifications::instance().observe(thing, noticeOf(each), close);
}

// Pass a single occasion: a combination such as PageChanges would post OCCASION_15, which closeAt
// never observes.
void closeFloating(Occasion now) { Notifications::instance().post(noticeOf(now)); }
