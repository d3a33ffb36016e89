#include "backend-server/http/HttpServer.h"

#include <boost/asio/as_tuple.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/thread_pool.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <sys/resource.h>
#include <sys/socket.h>

namespace Server {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = boost::beast::http;
namespace websocket = boost::beast::websocket;
using asio::ip::tcp;
using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr std::uint64_t LargestBody = 16 << 20;
// The most that all bodies on their way, in or out, may take together.
constexpr std::uint64_t MostBytes = 256 << 20;
constexpr std::uint32_t LargestHeader = 16 << 10;
constexpr auto HeaderTime = 60s; // A connection may idle as long between two requests.
constexpr auto BodyTime = 60s;
constexpr auto AnswerTime = 60s;
constexpr auto GoodbyeTime = 1s;
constexpr auto PauseAfterFailedAccept = 50ms;
// Open files left to the rest of the process.
constexpr std::size_t FilesForOthers = 128;
constexpr std::size_t MostConnections = 10000;
constexpr std::size_t LargeShare = 10; // The tenth part.
// The bytes of bodies, in and out, that one address is served in a second, and for how long it may be ahead of that. What is more waits,
// or all others would.
constexpr double ServedASecond = 32 << 20;
constexpr auto MostAhead = 1s;
constexpr auto TimeBetweenSweeps = 60s;
constexpr std::size_t SlowThreadCount = 2;

constexpr std::size_t LongestText = 16 << 10;
// Whoever doesn't listen while so much waits for them is cut off, and the slowest of all when it is too much for all together.
constexpr std::size_t MostUnheard = 2 << 20;
constexpr std::size_t MostUnheardOfAll = 64 << 20;
// After half of it without a word the client is asked whether it is still there.
constexpr auto SilentTime = 60s;
// How many texts are heard at once; after them, one in each pause.
constexpr int TextsAtOnce = 20;
constexpr auto PauseBetweenTexts = 50ms;

std::size_t ConnectionLimit() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    return std::clamp<std::size_t>(files.rlim_cur, FilesForOthers + 16, MostConnections + FilesForOthers) - FilesForOthers;
}

// The short address in place of the long one that stands for it.
asio::ip::address Plain(const asio::ip::address& address) {
    if (!address.is_v6() || !address.to_v6().is_v4_mapped()) return address;
    return asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6());
}

// Whoever has one of the long addresses has all that begin like it, so they count as one.
std::string NetworkOf(const asio::ip::address& address) {
    if (!address.is_v6()) return address.to_string();
    auto bytes = address.to_v6().to_bytes();
    std::fill(bytes.begin() + bytes.size() / 2, bytes.end(), std::uint8_t(0));
    return asio::ip::address_v6(bytes).to_string();
}

// A proxy on the same machine says for whom it asks; anybody else could say anything.
std::string AddressOf(const tcp::socket& socket, std::string_view forwardedFor) {
    beast::error_code error;
    const asio::ip::address address = Plain(socket.remote_endpoint(error).address());
    if (!address.is_loopback() || forwardedFor.empty()) return NetworkOf(address);
    const std::string last(forwardedFor.substr(forwardedFor.find_last_of(", ") + 1));
    const asio::ip::address client = asio::ip::make_address(last, error);
    return error ? last : NetworkOf(Plain(client));
}

Call ToCall(http::request<http::string_body>& request, const std::string& address) {
    constexpr std::string_view bearer = "Bearer ";
    Call call;
    call.Method = request.method_string();
    call.Host = "http://" + std::string(request[http::field::host]);
    call.Target = request.target();
    call.Signature = request["content-token"];
    call.Address = address;
    const std::string_view authorization(request[http::field::authorization].data(), request[http::field::authorization].size());
    if (authorization.starts_with(bearer)) call.BearerToken = authorization.substr(bearer.size());
    call.Body = std::move(request.body());
    return call;
}

// An address, and what all its connections take.
struct Client {
    std::size_t Connections = 0;
    std::uint64_t Bytes = 0;
    // The time that it has had for all that it was served.
    Clock::time_point ServedUntil;
};

struct Connection {
    beast::tcp_stream* Stream;
    // In which it waits for its turn.
    asio::steady_timer* Pause;
    std::string Address;
    Server::Client* Client = nullptr;
    std::uint64_t Bytes = 0;   // Those of the bodies that it holds.
    std::uint64_t Unheard = 0; // Those of the texts that wait for its client.

    void Cancel() const {
        Stream->cancel();
        Pause->cancel();
    }
};

// The open connections, the longest idle one first.
class Connections {
public:
    std::size_t Count() const { return _list.size(); }
    // Closes the longest idle one, but of an address that has a large share of them before all others.
    void CloseOne() {
        if (_list.empty()) return;
        const auto isMany = [this](const Connection& connection) { return connection.Client->Connections > _list.size() / LargeShare; };
        const auto found = std::ranges::find_if(_list, isMany);
        (found == _list.end() ? _list.front() : *found).Cancel();
    }

    // A connection's place among them.
    class Place {
    public:
        Place(Connections& all, beast::tcp_stream& stream, asio::steady_timer& pause, const std::string& address)
            : _all(all), _at(all._list.insert(all._list.end(), {&stream, &pause, address})) {
            Join();
        }
        ~Place() {
            Hold(0);
            Keep(0);
            Leave();
            _all._list.erase(_at);
        }
        Place(const Place&) = delete;
        void SetStream(beast::tcp_stream& stream) const { _at->Stream = &stream; }
        const std::string& Address() const { return _at->Address; }
        // A proxy's connection serves now this client, now that.
        void SetAddress(const std::string& address) const {
            if (address == _at->Address) return;
            Hold(0);
            Leave();
            _at->Address = address;
            Join();
        }
        void MoveToEnd() const { _all._list.splice(_all._list.end(), _all._list, _at); }
        // Says how many bytes it holds from now on. When they are too many, others who hold some give way, first of the address that
        // holds most.
        void Hold(std::uint64_t bytes) const {
            _all.Hold(*_at, bytes);
            const auto weight = [this](const Connection& other) { return &other == &*_at || other.Bytes == 0 ? 0 : other.Client->Bytes; };
            while (_all._bytes > MostBytes) {
                Connection& other = *std::ranges::max_element(_all._list, {}, weight);
                if (weight(other) == 0) return;
                _all.Hold(other, 0);
                other.Cancel();
            }
        }
        // Says how many bytes wait for its client from now on. When they are too many, the slowest clients go, which may be this one.
        void Keep(std::uint64_t bytes) const {
            _all._unheard += bytes - std::exchange(_at->Unheard, bytes);
            while (_all._unheard > MostUnheardOfAll) {
                Connection& slowest = *std::ranges::max_element(_all._list, {}, &Connection::Unheard);
                _all._unheard -= std::exchange(slowest.Unheard, 0);
                slowest.Stream->close();
            }
        }
        // When its address is served next.
        Clock::time_point Turn() const { return _at->Client->ServedUntil - MostAhead; }
        void CountServed(std::size_t bytes) const {
            const std::chrono::duration<double> time(static_cast<double>(bytes) / ServedASecond);
            Clock::time_point& servedUntil = _at->Client->ServedUntil;
            servedUntil = std::max(servedUntil, Clock::now()) + std::chrono::duration_cast<Clock::duration>(time);
        }

    private:
        void Join() const {
            _at->Client = &_all._clients[_at->Address];
            ++_at->Client->Connections;
        }
        void Leave() const {
            --_at->Client->Connections;
            _all.Sweep();
        }

        Connections& _all;
        std::list<Connection>::iterator _at;
    };

private:
    void Hold(Connection& connection, std::uint64_t bytes) {
        const std::uint64_t more = bytes - std::exchange(connection.Bytes, bytes);
        _bytes += more;
        connection.Client->Bytes += more;
    }
    // Forgets clients that have left, unless they would come back as if they had been served nothing.
    void Sweep() {
        const auto now = Clock::now();
        if (now < _nextSweep) return;
        std::erase_if(_clients, [now](const auto& client) { return client.second.Connections == 0 && client.second.ServedUntil <= now; });
        _nextSweep = now + TimeBetweenSweeps;
    }

    std::list<Connection> _list;
    std::unordered_map<std::string, Client> _clients;
    std::uint64_t _bytes = 0, _unheard = 0;
    Clock::time_point _nextSweep;
};

// A line as it runs over its connection. Texts that wait are sent one after another.
class OpenLine : public Line, public std::enable_shared_from_this<OpenLine> {
public:
    OpenLine(std::string path, std::string address, beast::tcp_stream stream, const Connections::Place& place)
        : Line(std::move(path), std::move(address)), Stream(std::move(stream)), _place(&place) {}

    void Send(Text text) override {
        if (!IsOpen()) return;
        _unheard += text->size();
        if (_unheard > MostUnheard) return End();
        _place->Keep(_unheard);
        if (!IsOpen()) return;
        _waiting.push_back(std::move(text));
        if (_waiting.size() == 1) SendFirst();
    }
    void End() override {
        if (_place) beast::get_lowest_layer(Stream).close();
    }
    // Its place among the connections is about to go.
    void LeavePlace() { _place = nullptr; }

    websocket::stream<beast::tcp_stream> Stream;

private:
    bool IsOpen() const { return _place && beast::get_lowest_layer(Stream).socket().is_open(); }
    void SendFirst() {
        Stream.async_write(asio::buffer(*_waiting.front()), [self = shared_from_this()](beast::error_code error, std::size_t) {
            // A line that was cut may have to wait for its turn to end: its texts don't.
            if (error || !self->IsOpen()) return self->_waiting.clear();
            self->_unheard -= self->_waiting.front()->size();
            self->_place->Keep(self->_unheard);
            self->_waiting.pop_front();
            if (!self->_waiting.empty()) self->SendFirst();
        });
    }

    const Connections::Place* _place;
    std::deque<Text> _waiting;
    std::size_t _unheard = 0;
};

bool HasLeft(tcp::socket& socket) {
    char next;
    return recv(socket.native_handle(), &next, 1, MSG_PEEK | MSG_DONTWAIT) == 0;
}

int StatusOf(const beast::error_code& error) {
    if (error == http::error::body_limit) return 413;
    if (error == http::error::header_limit) return 431;
    return 400;
}

}

struct HttpServer::Listener {
    std::function<Answer(Call&)> Handle;
    LineHandler Lines;
    std::size_t Limit = ConnectionLimit();
    // The context ends them when it goes, so they outlive it.
    Connections Open;
    asio::io_context Context{1};
    tcp::acceptor Acceptor{Context};
    // Calls get at least half of the time: after each text that is heard, lines are quiet for as long as it took.
    Clock::time_point NextText;
    std::thread Thread;
    asio::thread_pool SlowThreads{SlowThreadCount};

    static Clock::time_point Now() { return Clock::now(); }
    static asio::awaitable<void> Wait(asio::steady_timer& timer, Clock::time_point end) {
        timer.expires_at(end);
        co_await timer.async_wait(asio::use_awaitable);
    }
    static asio::awaitable<void> Run(std::function<void()> work) {
        work();
        co_return;
    }

    asio::awaitable<void> Accept() {
        for (;;) {
            auto [error, socket] = co_await Acceptor.async_accept(asio::as_tuple(asio::use_awaitable));
            if (!error) { asio::co_spawn(Context, Serve(std::move(socket)), asio::detached); }
            if (error || Open.Count() >= Limit) Open.CloseOne();
            if (error) {
                // Most likely the process is out of files: without a pause this would spin.
                asio::steady_timer timer(Context, PauseAfterFailedAccept);
                co_await timer.async_wait(asio::use_awaitable);
            }
        }
    }

    // Serves one connection. Any failure to read or write throws, which ends and closes it.
    asio::awaitable<void> Serve(tcp::socket socket) {
        beast::tcp_stream stream(std::move(socket));
        stream.socket().set_option(tcp::no_delay(true));
        asio::steady_timer pause(Context);
        const Connections::Place place(Open, stream, pause, AddressOf(stream.socket(), {}));

        beast::flat_buffer buffer;
        for (bool goOn = true; goOn;) {
            http::request_parser<http::string_body> parser;
            parser.body_limit(LargestBody);
            parser.header_limit(LargestHeader);

            stream.expires_after(HeaderTime);
            auto [error, size] = co_await http::async_read_header(stream, buffer, parser, asio::as_tuple(asio::use_awaitable));
            if (!error) place.SetAddress(AddressOf(stream.socket(), parser.get()["x-forwarded-for"]));
            if (!error && !parser.is_done()) {
                stream.expires_after(BodyTime);
                place.Hold(parser.content_length().value_or(LargestBody));
                if (beast::iequals(parser.get()[http::field::expect], "100-continue")) {
                    http::response<http::empty_body> proceed(http::status::continue_, 11);
                    co_await http::async_write(stream, proceed, asio::use_awaitable);
                }
                std::tie(error, size) = co_await http::async_read(stream, buffer, parser, asio::as_tuple(asio::use_awaitable));
            }
            if (error) {
                const bool isOver = error == http::error::end_of_stream || error == http::error::partial_message;
                if (!isOver && error.category() == http::make_error_code(http::error::bad_method).category()) {
                    co_await Write(stream, {"", "text/plain", StatusOf(error)}, false, false);
                    co_await SayGoodbye(stream);
                }
                co_return;
            }

            if (websocket::is_upgrade(parser.get()) && Lines.IsKnown(std::string(parser.get().target())))
                co_return co_await Talk(std::move(stream), parser.get(), place);
            const bool isHead = parser.get().method() == http::verb::head;
            goOn = parser.keep_alive();
            while (Now() < place.Turn()) {
                co_await Wait(pause, place.Turn());
                // Whoever has given up meanwhile takes no turn from the others there.
                if (HasLeft(stream.socket())) co_return;
            }
            Call call = ToCall(parser.get(), place.Address());
            Answer answer = Handle(call);
            while (call.SlowWork) {
                co_await asio::co_spawn(SlowThreads, Run(std::exchange(call.SlowWork, nullptr)), asio::use_awaitable);
                answer = Handle(call);
            }
            const std::size_t bytes = call.Body.size() + answer.Body.size();
            place.CountServed(bytes);
            place.Hold(bytes);
            co_await Write(stream, std::move(answer), goOn, isHead);
            place.Hold(0);
            place.MoveToEnd();
        }
        co_await SayGoodbye(stream);
    }

    // However a line ends, also with the whole server, nobody keeps it.
    struct Stay {
        const LineHandler& Lines;
        std::shared_ptr<OpenLine> Line;
        ~Stay() {
            Line->LeavePlace();
            Lines.End(Line);
        }
    };

    // Serves a connection that stays open, until it ends.
    asio::awaitable<void> Talk(beast::tcp_stream stream, http::request<http::string_body> request, const Connections::Place& place) {
        const auto line = std::make_shared<OpenLine>(std::string(request.target()), place.Address(), std::move(stream), place);
        place.SetStream(beast::get_lowest_layer(line->Stream));
        const Stay stay{Lines, line};
        try {
            // From here on it watches its times itself.
            beast::get_lowest_layer(line->Stream).expires_never();
            line->Stream.set_option(websocket::stream_base::timeout{HeaderTime, SilentTime, true});
            line->Stream.read_message_max(LongestText);
            co_await line->Stream.async_accept(request, asio::use_awaitable);
            Lines.Open(line);
            asio::steady_timer pause(Context);
            auto next = Now();
            for (beast::flat_buffer buffer;; buffer.clear()) {
                co_await line->Stream.async_read(buffer, asio::use_awaitable);
                place.MoveToEnd();
                while (Now() < NextText) co_await Wait(pause, NextText);
                const auto begin = Now();
                Lines.Hear(line, {static_cast<const char*>(buffer.data().data()), buffer.size()});
                NextText = Now() + (Now() - begin);
                // Whoever speaks faster than that is heard no faster.
                next = std::max(next, Now() - TextsAtOnce * PauseBetweenTexts) + PauseBetweenTexts;
                if (next > Now()) co_await Wait(pause, next);
            }
        } catch (const boost::system::system_error&) {} // It has ended.
    }

    asio::awaitable<void> Write(beast::tcp_stream& stream, Answer answer, bool keepAlive, bool isHead) {
        http::response<http::string_body> response(static_cast<http::status>(answer.Status), 11);
        response.set(http::field::content_type, answer.Type);
        response.set(http::field::cache_control, "no-store");
        response.keep_alive(keepAlive);
        response.content_length(answer.Body.size());
        if (!isHead) response.body() = std::move(answer.Body);
        stream.expires_after(AnswerTime);
        co_await http::async_write(stream, response, asio::use_awaitable);
    }

    // Closing with unread data would tear down the connection before the client has read the answer.
    asio::awaitable<void> SayGoodbye(beast::tcp_stream& stream) {
        stream.socket().shutdown(tcp::socket::shutdown_send);
        stream.expires_after(GoodbyeTime);
        std::array<char, 4096> rest;
        for (;;) co_await stream.async_read_some(asio::buffer(rest), asio::use_awaitable);
    }
};

HttpServer::HttpServer(const std::string& address, std::uint16_t port, std::function<Answer(Call&)> handle, LineHandler lines)
    : _listener(std::make_unique<Listener>()) {
    _listener->Handle = std::move(handle);
    _listener->Lines = std::move(lines);
    try {
        const tcp::endpoint endpoint(asio::ip::make_address(address), port);
        _listener->Acceptor.open(endpoint.protocol());
        _listener->Acceptor.set_option(tcp::acceptor::reuse_address(true));
        _listener->Acceptor.bind(endpoint);
        _listener->Acceptor.listen();
    } catch (const boost::system::system_error& error) {
        throw Engine::Exception("Can't listen on " + address + ":" + std::to_string(port) + ": " + error.code().message());
    }
    asio::co_spawn(_listener->Context, _listener->Accept(), asio::detached);
    _listener->Thread = std::thread([listener = _listener.get()] { listener->Context.run(); });
}

HttpServer::~HttpServer() {
    _listener->Context.stop();
    _listener->Thread.join();
    // What is under way works on calls that go with the context.
    _listener->SlowThreads.stop();
    _listener->SlowThreads.join();
}

std::uint16_t HttpServer::Port() const { return _listener->Acceptor.local_endpoint().port(); }

}
