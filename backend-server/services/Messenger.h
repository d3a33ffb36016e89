#pragma once

#include "backend-server/http/Line.h"
#include "backend-server/http/Router.h"

namespace Server {

class Database;
class DiskSpace;
class JsonReader;
class Lines;
class Row;
struct Settings;

// Players who talk with each other. Only those who are in a chat can read and write in it, from the moment they join until
// they leave. Whoever begins to listen gets the latest messages at once; older ones are not kept.
class Messenger {
public:
    Messenger(Router& router, Lines& lines, Database& database, DiskSpace& space, const Settings& settings);

    // Chats of somebody else's, such as a guild's, who says who is in them. They end with the last one who leaves.
    void Open(const std::string& chat);
    void Join(const std::string& chat, const std::string& account);
    void Leave(const std::string& chat, const std::string& account);
    // Writes the JSON of an object into a chat, in nobody's name.
    void Announce(const std::string& chat, const std::string& object);
    // Leaves all chats.
    void Forget(const std::string& account);

    // What somebody hears whose wish is refused. Whoever listens to chats reads all that comes as messages.
    static Line::Text Refused(std::string_view key);

private:
    Answer List(const Call& call) const;
    Answer Create(const Call& call);

    void Hear(const std::shared_ptr<Line>& line, const std::string& method, const JsonReader& frame);
    void Subscribe(const std::shared_ptr<Line>& line, const std::string& chat);
    void Write(const std::string& chat, const std::string& account, const std::string& content, const std::string& payload);
    void DeleteMessage(const std::string& account, const std::string& chat, const std::string& message);
    // For all when its creator wishes it; anybody else just leaves. Answers with the chat as it was.
    std::string DeleteChat(const std::string& account, const std::string& chat);

    // Before somebody else puts a player into a chat. One who is in too many leaves one in which they have said nothing, the oldest of
    // whoever has put them into the most: nobody can keep them from others.
    void MakeRoomFor(const std::string& account);
    void CheckMember(const std::string& chat, const std::string& account) const;
    std::string Describe(const std::string& chat) const;
    void TellAll(const std::string& chat, const std::string& method, const std::string& response) const;

    Lines& _lines;
    Database& _database;
    DiskSpace& _space;
    const Settings& _settings;
};

}
