/*
 * Checks identifiers made of a prefix, an index and, for a single piece, a random tail, and how
 * they are written to and read from JSON.
 */
#include "backend-data/core/Identifier.h"

#include "engine/data/Json.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI::Data;

namespace {

struct Owned {
    Identifier Id;
    static void Members(auto& type) { type.Field("id", &Owned::Id).LeaveOutNull(); }
};

}

TEST(Identifier, NamesAKindAndTheOwnedPiecesOfIt) {
    const Identifier kind("AB-12");
    const Identifier piece = kind.CreateRandomized(), other = piece.CreateRandomized();
    EXPECT_EQ(kind, Identifier("AB", "12"));
    EXPECT_EQ(piece.Base(), "AB-12");
    EXPECT_EQ(piece.Prefix(), "AB");
    EXPECT_EQ(piece.Index(), "12");
    EXPECT_EQ(Identifier("AB", "12", true).Base(), "AB-12");
    // Randomizing a piece starts from its base again, so the new tail of 32 characters replaces
    // the old one instead of following it.
    EXPECT_EQ(other.Value().size(), std::string("AB-12-").size() + 32);
    EXPECT_NE(piece, other);
    // Case counts in the tail.
    EXPECT_NE(Identifier("AB-12-abc"), Identifier("AB-12-ABC"));
    for (const char* text : {"", "   ", "AB12"}) EXPECT_THROW(Identifier{text}, Engine::ArgumentException) << text;
    EXPECT_THROW(Identifier("AB", " "), Engine::ArgumentException);
    // A-B-12 would read as prefix A, index B and tail 12, so a prefix must not contain a dash.
    EXPECT_THROW(Identifier("A-B", "12"), Engine::ArgumentException);
}

TEST(Identifier, IsAPlainTextInJson) {
    const std::vector<Identifier> written{Identifier("AB-12"), Identifier()};
    const std::string json = Engine::ToJson(written);
    // An identifier without a value is null within a list, but an owner can leave the whole field
    // out.
    EXPECT_EQ(json, R"(["AB-12",null])");
    std::vector<Identifier> read;
    EXPECT_TRUE(Engine::FromJson(json, read));
    EXPECT_EQ(read, written);

    // Others may not be able to read null.
    EXPECT_EQ(Engine::ToJson(Owned()), "{}");
    EXPECT_EQ(Engine::ToJson(Owned(written[0])), R"({"id":"AB-12"})");
}
