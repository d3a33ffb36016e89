/*
 * Checks that reading a mail or taking its reward counts as having shown it, though taking alone
 * isn't reading.
 */
#include "Core/Mail/MailBox.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

TEST(MailBox, CountsAMailAsShownOnceItIsReadOrItsRewardTaken) {
    MailBox box;
    box.AddReadMail("a");
    box.AddMailRewardCollected("b");
    EXPECT_TRUE(box.IsMailAlreadyShown("a") && box.IsMailAlreadyShown("b"));
    EXPECT_FALSE(box.IsMailAlreadyShown("c") || box.IsRead("b"));
}
