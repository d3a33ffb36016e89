/*
 * Lets players talk in chats through the backend and checks what each of them hears. An Ear pairs
 * a chat session with the frames it has received. Listen opens it for a player and subscribes it,
 * and Next takes frames off one at a time, oldest first. The order of those calls matters, since a
 * frame nobody has taken off is what the following Next returns. Requests go through As and Try,
 * which also change who the active player is.
 */
#include "backend/modules/ChatModule.h"
#include "backend/modules/MessengerModule.h"
#include "together/Players.h"

using namespace QUELVOAPI;
using Models::Chat::Owner;

namespace {

// What the game keeps about chats, users and messages here.
using About = std::map<std::string, std::string>;
using Message = Models::Chat::Message<About>;
using Said = Models::WSS::WSResponse<Message>;

struct ChatTest : PlayersTest {
    // One who listens, and all that they have heard.
    struct Ear {
        Core::ChatWSS<About> Session = QUELVO_API::Chat().Start<About>();
        // Shared with the listener on the session, so copies of an Ear see the same frames.
        std::shared_ptr<std::vector<Said>> Heard = std::make_shared<std::vector<Said>>();
    };

    Ear Listen(const Account& player, const std::string& chat) {
        Ear ear;
        // Captures the list and not the ear, which is a local here. The listener is in place
        // before the session opens, so the first frames aren't missed.
        ear.Session.OnMessage([heard = ear.Heard](const Said& frame) { heard->push_back(frame); });
        Open(player, ear.Session);
        // Comes after Open, which waits until the session is authorized, because the backend
        // decides by the player who may listen.
        ear.Session.SubscribeChat(chat);
        return ear;
    }
    static Message Text(const std::string& chat, const std::string& text) { return {chat, {{"mood", "fine"}}, {{"text", text}}}; }
    // Waits for the next frame.
    Said Next(const Ear& ear) {
        EXPECT_TRUE(RunUntil([&] { return !ear.Heard->empty(); }));
        // A failed EXPECT doesn't end the test, so this check keeps front() away from an empty
        // list. The caller then gets a blank frame.
        if (ear.Heard->empty()) return {};
        const Said first = ear.Heard->front();
        ear.Heard->erase(ear.Heard->begin());
        return first;
    }
    Models::Messenger::Chat<About, About> CreateChat() {
        // Mia's own entry ends up among the users under her ID, next to Tom's. She is the active
        // player afterwards.
        return As(Mia, QUELVO_API::Messenger().CreateChat<About, About>("talk", {{"Name", "Mia"}}, {{Tom.ID, {{"Name", "Tom"}}}},
                                                                        {{"about", "cats"}}))
            .Data;
    }
};

}

TEST_F(ChatTest, TwoPlayersTalk) {
    const auto chat = CreateChat();
    EXPECT_TRUE(chat.ID.starts_with("talk-"));
    EXPECT_EQ(chat.Creator, Mia.ID);
    EXPECT_EQ(As(Tom, QUELVO_API::Messenger().ChatsList<About, About>()).Data.at(0).Users.at(Mia.ID).at("Name"), "Mia");

    // Both listen before anything is said, so each gets the message as it is sent.
    const Ear mia = Listen(Mia, chat.ID), tom = Listen(Tom, chat.ID);
    mia.Session.SendMessage(Text(chat.ID, "Hello \"Tom\" 🐈"));
    const Message mine = Next(mia).Response, heard = Next(tom).Response;
    // The same message is marked differently for each listener: My for its sender, Player for the
    // other.
    EXPECT_EQ(mine.Owner, Owner::My);
    EXPECT_EQ(heard.Owner, Owner::Player);
    EXPECT_EQ(heard.Sender, Mia.ID);
    EXPECT_EQ(heard.Content.at(0).Content, "Hello \"Tom\" 🐈");
    EXPECT_EQ(heard.Payload.at("mood"), "fine");
    EXPECT_EQ(heard.ID, mine.ID);

    // The connections break off and the server starts anew: what was said is still there.
    Backend.CutBeyond();
    // The old server goes before the new one starts, so the message below can't come from its
    // memory.
    Server.reset();
    StartServer();
    const Ear again = Listen(Tom, chat.ID);
    // Subscribing brings the earlier message again, under its old ID.
    EXPECT_EQ(Next(again).Response.ID, mine.ID);
    again.Session.DeleteMessage(chat.ID, *mine.ID);
    // A refused deletion comes as an ordinary message whose content is the key of the refusal.
    EXPECT_EQ(Next(again).Response.Content.at(0).Content, "message_not_yours");
    Be(Mia);
    const Ear owner = Listen(Mia, chat.ID);
    // Waits for the repeated message, so Mia's subscription has been answered before she deletes.
    Next(owner);
    owner.Session.DeleteMessage(chat.ID, *mine.ID);
    EXPECT_EQ(Next(again).Method, "messageDeleted");

    EXPECT_EQ(Try(Mia, QUELVO_API::Messenger().DeleteChat<About, About>(chat.ID)), "");
    EXPECT_EQ(Next(again).Method, "chatDeleted");
    EXPECT_TRUE(As(Tom, QUELVO_API::Messenger().ChatsList<About, About>()).Data.empty());
}

TEST_F(ChatTest, WhoWasAddedMayLeave) {
    const auto chat = CreateChat();
    const Ear tom = Listen(Tom, chat.ID), mia = Listen(Mia, chat.ID);
    mia.Session.SendMessage(Text(chat.ID, "Hello"));
    EXPECT_EQ(Next(tom).Response.Content.at(0).Content, "Hello");
    // Takes off Mia's own copy of "Hello", else the check of "Tom?" below would get it.
    Next(mia);
    // From someone who was added, this call removes only them. From the creator, as in the test
    // above, it ends the chat for both.
    EXPECT_EQ(Try(Tom, QUELVO_API::Messenger().DeleteChat<About, About>(chat.ID)), "");
    EXPECT_TRUE(As(Tom, QUELVO_API::Messenger().ChatsList<About, About>()).Data.empty());
    mia.Session.SendMessage(Text(chat.ID, "Tom?"));
    EXPECT_EQ(Next(mia).Response.Content.at(0).Content, "Tom?");
    Settle();
    // Tom's one frame was taken off above, so an empty list means that nothing reached him after
    // he left.
    EXPECT_TRUE(tom.Heard->empty());
    EXPECT_EQ(As(Mia, QUELVO_API::Messenger().ChatsList<About, About>()).Data.at(0).Users.size(), 1u);
}

TEST_F(ChatTest, StrangersNeitherReadNorWrite) {
    const auto chat = CreateChat();
    const Account zoe = SignUp();
    const Ear mia = Listen(Mia, chat.ID), stranger = Listen(zoe, chat.ID);
    EXPECT_EQ(Next(stranger).Response.Content.at(0).Content, "chat_not_found");
    stranger.Session.SendMessage(Text(chat.ID, "Let me in"));
    // A refused subscription is told by its content, but a refused message by the frame's method.
    EXPECT_EQ(Next(stranger).Method, "refused");
    EXPECT_EQ(Try(zoe, QUELVO_API::Messenger().DeleteChat<About, About>(chat.ID)), "chat_not_found");

    mia.Session.SendMessage(Text(chat.ID, "Nobody hears this"));
    EXPECT_EQ(Next(mia).Response.Content.at(0).Content, "Nobody hears this");
    Settle();
    EXPECT_TRUE(stranger.Heard->empty());
}

TEST_F(ChatTest, WhoWritesTooMuchIsHeardSlowlyAndInPart) {
    const auto chat = CreateChat();
    const Ear mia = Listen(Mia, chat.ID), tom = Listen(Tom, chat.ID);
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 40; ++i) mia.Session.SendMessage(Text(chat.ID, std::to_string(i)));
    EXPECT_TRUE(RunUntil([&] { return tom.Heard->size() == 40; }));
    // Real time, not the engine's clock: 40 messages in over 800 ms is more than 20 ms each on
    // average, and none is lost.
    EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(800));

    // One that is too long is refused, and one that is much too long ends the line.
    mia.Session.SendMessage(Text(chat.ID, std::string(5000, 'x')));
    // Looks at the last frame, since Mia's earlier ones were never taken off.
    EXPECT_TRUE(RunUntil([&] { return mia.Heard->back().Method == "refused"; }));
    mia.Session.SendMessage(Text(chat.ID, std::string(20'000, 'x')));
    EXPECT_TRUE(RunUntil([&] { return !mia.Session.IsAlive(); }));
    EXPECT_EQ(tom.Heard->size(), 40u);
}
