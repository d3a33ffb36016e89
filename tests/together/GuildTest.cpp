/*
 * Founds a guild as Mia and follows its members through joining, chatting, promotion, gifts and
 * leaving. Found and RoleOf do the common steps, and both go through As, so the active player
 * changes with each call. The checks build on one another within a test: a role, request or
 * balance left by one line is what the next one starts from. The guild's chat is read through
 * ordinary chat sessions, where its system messages arrive as JSON in the message text.
 */
#include "backend/modules/ChatModule.h"
#include "backend/modules/GuildModule.h"
#include "backend/modules/MessengerModule.h"
#include "engine/storage/Files.h"
#include "together/Players.h"

using namespace QUELVOAPI;
using namespace Models::Guilds;
using Models::Chat::GuildSystemMessage;

namespace {

struct GuildTest : PlayersTest {
    Modules::GuildModule& Module() { return QUELVO_API::Guild(); }

    Guild Found(bool isPrivate = false, int places = 20) {
        Guild guild;
        guild.Name = "Night Paws";
        guild.Region = "DE";
        guild.Configuration.IsPrivate = isPrivate;
        guild.Configuration.ParticipantsLimit = static_cast<std::int16_t>(places);
        // Nobody can found a rich one.
        guild.Currency.Gold = 1000;
        // Returns the backend's guild and not the one filled in here, so it has the ID and ChatID
        // that the tests need, and a Gold of 0 instead of 1000.
        return As(Mia, Module().Create(guild)).Data;
    }
    // Asks as the player in question and leaves them active. Roles(-1) means that the player isn't
    // in the list, which is also the result for an empty list.
    Roles RoleOf(const Account& player) {
        const auto all = As(player, Module().MyGuild()).Data.Participants;
        const auto participant = std::ranges::find(all, player.ID, &Participant::ID);
        return participant == all.end() ? Roles(-1) : participant->Role;
    }
};

}

TEST_F(GuildTest, IsFoundedAndJoined) {
    const Guild guild = Found();
    EXPECT_EQ(guild.Name, "Night Paws");
    EXPECT_EQ(guild.Currency.Gold, 0);
    EXPECT_EQ(guild.ParticipantIDs, std::vector{Mia.ID});
    EXPECT_EQ(RoleOf(Mia), Roles::CEO);
    EXPECT_EQ(Try(Mia, Module().Create(guild)), "already_in_guild");

    // "paws" finds "Night Paws", so part of the name is enough and case doesn't matter. The region
    // has to match, as the search in "FR" shows.
    const auto found = As(Tom, Module().Search({"paws", "DE", 10, 1})).Data;
    ASSERT_EQ(found.Guilds.size(), 1u);
    EXPECT_EQ(found.Paginator.GetStartPos(), 1);
    EXPECT_TRUE(As(Tom, Module().Search({"paws", "FR", 10, 1})).Data.Guilds.empty());
    // An open guild takes Tom in at once, so no request is left waiting. A private one answers
    // with its own ID here, as a test below shows.
    EXPECT_TRUE(As(Tom, Module().Join({guild.ID})).Data.Requests.empty());
    EXPECT_EQ(RoleOf(Tom), Roles::Associate);
    EXPECT_TRUE(As(Tom, Module().VisitParticipant(Mia.ID)).IsSuccess);
    // The guild's chat is one of theirs, whatever the game keeps about others.
    const auto chats = As(Tom, QUELVO_API::Messenger().ChatsList<Participant, std::map<std::string, int>>()).Data;
    ASSERT_EQ(chats.size(), 1u);
    EXPECT_EQ(chats[0].ID, guild.ChatID);
    EXPECT_EQ(chats[0].Users.size(), 2u);

    // Whoever leads passes it on when they leave, and the last one takes the guild along.
    EXPECT_EQ(As(Mia, Module().Leave({guild.ID})).Data.ParticipantIDs, std::vector{Tom.ID});
    EXPECT_EQ(RoleOf(Tom), Roles::CEO);
    EXPECT_TRUE(As(Tom, Module().Leave({guild.ID})).IsSuccess);
    // Tom was the last member, so the guild went with him.
    EXPECT_EQ(Try(Tom, Module().View({guild.ID})), "guild_not_found");
}

TEST_F(GuildTest, OnlyMembersReadItsChat) {
    const Guild guild = Found();
    // Returns the session together with its list. The caller holds on to both, and the listener
    // shares the list.
    const auto listen = [&](const Account& player) {
        auto heard = std::make_shared<std::vector<std::string>>();
        const auto chat = QUELVO_API::Chat().Start<std::map<std::string, std::string>>();
        chat.OnMessage([heard](const auto& frame) { heard->push_back(frame.Response.Content.at(0).Content); });
        Open(player, chat);
        chat.SubscribeChat(guild.ChatID);
        return std::pair(chat, heard);
    };
    const auto [early, refused] = listen(Tom);
    RunUntil([&] { return !refused->empty(); });
    // Tom hasn't joined yet, and the refusal arrives as the text of a message.
    EXPECT_EQ(refused->at(0), "chat_not_found");

    As(Tom, Module().Join({guild.ID}));
    const auto [tomsChat, tom] = listen(Tom);
    const auto [miasChat, mia] = listen(Mia);
    miasChat.SendMessage({guild.ChatID, {}, {{"text", "Welcome"}}});
    // Three texts each: one from before Tom joined, the news that he did, and "Welcome". Tom
    // subscribed only after joining, so the first two are repeated to him from the chat's past.
    RunUntil([&] { return tom->size() == 3 && mia->size() == 3; });
    const auto joined = JSON::From<GuildSystemMessage>(tom->at(1));
    EXPECT_EQ(joined.Target, Tom.ID);
    EXPECT_EQ(joined.Action, GuildSystemMessage::GuildAction::Join);

    // Whoever is sent away hears that, and nothing after it.
    As(Mia, Module().KickParticipant({Tom.ID}));
    miasChat.SendMessage({guild.ChatID, {}, {{"text", "At last"}}});
    // Mia's five are the three above, the kick and "At last". Waiting for her fifth shows that the
    // message has gone out before Tom's list is checked.
    RunUntil([&] { return mia->size() == 5; });
    Settle();
    // Four for Tom, the kick being the last. The ASSERT also guards at(3) below.
    ASSERT_EQ(tom->size(), 4u);
    EXPECT_EQ(JSON::From<GuildSystemMessage>(tom->at(3)).Action, GuildSystemMessage::GuildAction::Kick);
}

TEST_F(GuildTest, EveryoneDoesOnlyWhatTheirPlaceAllows) {
    const Account zoe = SignUp();
    // Private, with two places. Mia has one, so approving Tom fills the guild and Zoe's approval
    // fails with "guild_full".
    const Guild guild = Found(true, 2);
    EXPECT_EQ(As(Tom, Module().Join({guild.ID})).Data.Requests, std::vector{guild.ID});
    As(zoe, Module().Join({guild.ID}));
    EXPECT_EQ(Try(Tom, Module().MyGuild()), "guild_not_found");
    EXPECT_EQ(Try(Tom, Module().ApproveRequest({Tom.ID})), "not_allowed");
    EXPECT_EQ(Try(Tom, Module().GuildRequests({guild.ID})), "not_allowed");
    EXPECT_EQ(As(Mia, Module().GuildRequests({guild.ID})).Data.size(), 2u);
    EXPECT_EQ(Try(Mia, Module().ApproveRequest({Tom.ID})), "");
    EXPECT_EQ(Try(Mia, Module().ApproveRequest({zoe.ID})), "guild_full");
    // The failed approval has left Zoe's request in place, so it can still be declined. Only then
    // is it gone.
    EXPECT_EQ(Try(Mia, Module().DeclineRequest({zoe.ID})), "");
    EXPECT_EQ(Try(Mia, Module().ApproveRequest({zoe.ID})), "request_not_found");

    EXPECT_EQ(Try(Tom, Module().Update(guild)), "not_allowed");
    EXPECT_EQ(Try(Tom, Module().KickParticipant({Mia.ID})), "not_allowed");
    EXPECT_EQ(Try(Tom, Module().PromoteParticipant({Mia.ID})), "not_allowed");
    // Zoe is in no guild, so she gets another key than Tom, who is a member without the right.
    EXPECT_EQ(Try(zoe, Module().KickParticipant({Tom.ID})), "participant_not_found");
    EXPECT_EQ(Try(Tom, Module().UpdateParticipant(Participant(Mia.ID))), "not_allowed");
    EXPECT_EQ(Try(Mia, Module().PromoteParticipant({Tom.ID})), "");
    // One step at a time: Associate, Partner, CEO. The step to CEO moves Mia down to Partner.
    EXPECT_EQ(RoleOf(Tom), Roles::Partner);
    EXPECT_EQ(Try(Tom, Module().KickParticipant({Mia.ID})), "not_allowed");
    // There is one who leads.
    EXPECT_EQ(Try(Mia, Module().PromoteParticipant({Tom.ID})), "");
    EXPECT_EQ(RoleOf(Tom), Roles::CEO);
    EXPECT_EQ(RoleOf(Mia), Roles::Partner);
    EXPECT_EQ(Try(Tom, Module().DemoteParticipant({Mia.ID})), "");
    EXPECT_EQ(RoleOf(Mia), Roles::Associate);

    // The account of the one who leads is deleted.
    Be(Tom);
    // RoleOf above made Mia the active player. Without the switch to Tom, her account would be the
    // one deleted.
    Ask(QUELVO_API::QUELVOID().DeleteAccountConfirm(""));
    EXPECT_EQ(RoleOf(Mia), Roles::CEO);
}

TEST_F(GuildTest, MembersEarnAndGiveOnceADayEach) {
    Engine::Files::Write(
        Folder / "content" / "guild-shop.json",
        R"({"items": [{"type": "part", "value": "CP-001", "price": 5, "stockQuantity": 2}], "endDate": "2030-01-01T00:00:00Z"})");
    const Guild guild = Found();
    EXPECT_EQ(Try(Mia, Module().SendGift({Tom.ID})), "participant_not_found");
    As(Tom, Module().Join({guild.ID}));
    // The second round gets the same answer as the first: Tom is listed once and 4 gifts are still
    // left to send.
    for (int i = 0; i < 2; ++i) {
        const auto gifts = As(Mia, Module().SendGift({Tom.ID})).Data;
        EXPECT_EQ(gifts.SendedTo, std::vector{Tom.ID});
        EXPECT_EQ(gifts.GiftsToSend, 4);
    }
    EXPECT_EQ(As(Tom, Module().GetGifts()).Data.GiftsRecieved, 1);
    EXPECT_EQ(As(Tom, Module().CollectGift()).Data.Earned, 1);
    // Collecting empties what was waiting, so a second call succeeds but earns 0.
    EXPECT_EQ(As(Tom, Module().CollectGift()).Data.Earned, 0);

    EXPECT_EQ(As(Tom, Module().AddCurrencyParticipant({7, -1})).Data.Currency->Points, 7);
    // The first -1 went through after Tom had collected one gift. Another is more than he has
    // left.
    EXPECT_EQ(Try(Tom, Module().AddCurrencyParticipant({0, -1})), "not_enough");
    // This still fits a 32-bit int, even with the 7 added, so the refusal comes from a lower limit
    // and not from an overflow.
    EXPECT_EQ(Try(Tom, Module().AddCurrencyParticipant({2'000'000'000, 0})), "invalid_number");
    // Tom's 7 points count for the guild too, and the two refused calls added nothing.
    EXPECT_EQ(As(Mia, Module().MyGuild()).Data.Currency.Points, 7);
    EXPECT_EQ(As(Mia, Module().GetShop()).Data.Items.at(0).Price, 5);
}
