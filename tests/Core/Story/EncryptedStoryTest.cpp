/*
 * Checks that a story entry must be added before it can be decrypted, and that each of the two
 * events is told once.
 */
#include "Core/Story/EncryptedStory.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

TEST(EncryptedStory, DecryptsOnlyWhatWasFound) {
    EncryptedStory story;
    std::string told;
    story.OnFloppyAdded.Add([&] { told += "added "; });
    story.OnFloppyDecrypted.Add([&] { told += "decrypted "; });
    story.SetDecrypted("F1");
    EXPECT_FALSE(story.Contains("F1"));
    story.Add("F1");
    EXPECT_FALSE(story.IsDecoded("F1"));
    story.SetDecrypted("F1");
    // Adding it again leaves it decoded.
    story.Add("F1");
    EXPECT_TRUE(story.IsDecoded("F1"));
    EXPECT_EQ(told, "added decrypted ");
}
