/*
 * Answers a game's short requests, five over HTTP and two over open lines, all registered by the
 * constructor. Fixed answers come from JSON content, while reports and used promo codes are rows
 * in the database. Whether somebody is playing is stored nowhere but in the topics of their open
 * line.
 */
#include "backend-server/services/SmallServices.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Json.h"
#include "backend-server/http/Lines.h"

namespace Server {

SmallServices::SmallServices(Router& router, Lines& lines, Database& database, const Content& content, DiskSpace& space,
                             const Settings& settings)
    : _lines(lines), _database(database), _content(content), _space(space), _settings(settings) {
    router.Add("GET", "/api/timestamp", Access::Signed, [this](const Call&) { return Time(); });
    router.Add("POST", "/api/version/*", Access::Signed, [this](const Call& call) { return IsVersionOpen(call); });
    router.Add("POST", "/api/reports/send", Access::SignedIn, [this](const Call& call) { return TakeReport(call); });
    router.Add("GET", "/api/remoteconfig/fetch", Access::SignedIn, [this](const Call&) { return RemoteConfig(); });
    router.Add("POST", "/api/promocode/use", Access::SignedIn, [this](const Call& call) { return UsePromoCode(call); });
    lines.Add("/ws/sessionmanager", true, [this](const auto& line, const auto&, const JsonReader&) { StartSession(line); });
    lines.Add("/ws/currencyrate", false, [this](const auto& line, const auto&, const JsonReader&) { SayRates(line); });
}

Answer SmallServices::Time() const { return {JsonWriter().Number("ticks", _settings.Now()).Done()}; }

Answer SmallServices::IsVersionOpen(const Call& call) const {
    // Versions are compared as whole texts: a closed "1.2" leaves "1.2.1" open.
    const bool isClosed = std::ranges::count(_settings.ClosedVersions, JsonReader(call.Body).Text("/version")) > 0;
    return {isClosed ? "false" : "true", "text/plain"};
}

Answer SmallServices::TakeReport(const Call& call) {
    // Parsed before anything is taken or written, so an exception from it leaves neither a row nor
    // used space behind.
    const JsonReader check(call.Body);
    _space.Take(call.Account, call.Address, std::ssize(call.Body));
    _database.Run("INSERT INTO reports (account, received, report) VALUES (?, ?, ?)", call.Account, _settings.Now(), call.Body);
    // Adds up sizes from the newest report backwards and deletes those where the sum passes the
    // quota. With a quota of 10 and sizes 4, 5 and 3, newest first, the sums are 4, 9 and 12, so
    // only the oldest goes.
    _database.Run("DELETE FROM reports WHERE id IN (SELECT id FROM (SELECT id, sum(length(report)) OVER (ORDER BY id DESC) AS size "
                  "FROM reports WHERE account = ?) WHERE size > ?)",
                  call.Account, Settings::Quota);
    return {};
}

Answer SmallServices::RemoteConfig() const { return {_content.ReadJson("remote-config.json").Json("")}; }

Answer SmallServices::UsePromoCode(const Call& call) {
    const std::string code = JsonReader(call.Body).Text("/code");
    const std::string gifts = _content.ReadJson("promo-codes.json").Json(JsonPlace(code));
    // A code exists only where its entry is a list of gifts; anything else found at that place
    // counts as unknown.
    if (!gifts.starts_with('[')) throw Refusal(404, "promo_code_not_found", "There is no such code");
    const auto uses = _database.Run("SELECT 1 FROM promo_uses WHERE account = ? AND code = ?", call.Account, code);
    if (!uses.empty()) throw Refusal(409, "promo_code_used", "You have used this code already");
    // This row is what the query above finds next time, so an account gets the gifts of a code
    // once.
    _database.Run("INSERT INTO promo_uses (account, code) VALUES (?, ?)", call.Account, code);
    return {gifts};
}

void SmallServices::StartSession(const std::shared_ptr<Line>& line) {
    constexpr const char* playing = "playing";
    const auto isPlaying = [](const auto& other) { return other->Topics.contains(playing); };
    const auto others = _lines.Of(line->Account, line->Path);
    // The line's own mark is looked at first: a repeated request on the playing line must not be
    // answered as busy.
    const std::string_view answer = isPlaying(line)                          ? "session_already_started"
                                    : std::ranges::any_of(others, isPlaying) ? "session_busy"
                                                                             : "session_started";
    // Only the line that won gets the mark, and later requests from the account's other lines find
    // it there.
    if (answer == "session_started") line->Topics.insert(playing);
    _lines.Say(line, "session", JsonText(answer));
}

void SmallServices::SayRates(const std::shared_ptr<Line>& line) {
    _lines.Say(line, "rates", _content.ReadJson("currency-rates.json").Json(""));
}

}
