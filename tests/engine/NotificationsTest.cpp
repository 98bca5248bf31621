/*
 * Changes the list of observers from inside a running post, by stopping, destroying, adding and
 * replacing them, and reads from one string who was still called.
 */
#include "engine/Notifications.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Notifications, ObserversMayComeAndGoDuringAPost) {
    Notifications center;
    std::string heard;
    struct Observer : Trackable {};
    Observer first, second, late;
    auto dying = std::make_unique<Observer>();

    center.observe(&first, "news", [&] {
        heard += "1";
        center.stop(&first, "news");
        center.stopAll(&second);
        dying.reset();
        center.observe(&late, "news", [&] { heard += "L"; });
    });
    center.observe(&second, "news", [&] { heard += "2"; });
    center.observe(dying.get(), "news", [&] { heard += "3"; });
    center.observe(&second, "other", [&] { heard += "o"; });

    center.post("news");
    // Those stopped or destroyed are skipped at once, while the one added waits for the next post.
    EXPECT_EQ(heard, "1");
    center.post("news");
    center.post("other");
    EXPECT_EQ(heard, "1L");

    center.observe(&late, "news", [&] {
        center.observe(&late, "news", [&] { heard += "N"; }); // replaces the call that is running
        // Uses its captures after being replaced, so the running call has to outlive its own
        // registration.
        heard += "R";
    });
    center.post("news");
    center.post("news");
    EXPECT_EQ(heard, "1LRN");
}
