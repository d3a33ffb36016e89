#pragma once

namespace Server {

// A connection that stays open, over which both sides speak whenever they like.
class Line {
public:
    Line(std::string path, std::string address) : Path(std::move(path)), Address(std::move(address)) {}
    virtual ~Line() = default;

    // What many hear is there once.
    using Text = std::shared_ptr<const std::string>;
    // Sent after all that went before. Nothing happens on a line that has ended.
    virtual void Send(Text text) = 0;
    virtual void End() = 0;

    // What it was opened for, such as "/ws/chat".
    const std::string Path;
    // Where the client is, as a call has it.
    const std::string Address;
    // Who speaks, and the token that proves it; empty until they have signed in.
    std::string Account;
    std::string Token;
    // What they want to hear of on this line, such as the IDs of chats.
    std::set<std::string> Topics;
};

// What is done with the lines that clients open. All of it is called on the server's own thread.
struct LineHandler {
    std::function<bool(const std::string& path)> IsKnown;
    std::function<void(const std::shared_ptr<Line>&)> Open;
    std::function<void(const std::shared_ptr<Line>&, std::string_view text)> Hear;
    std::function<void(const std::shared_ptr<Line>&)> End;
};

}
