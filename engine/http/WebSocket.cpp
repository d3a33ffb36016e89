/*
 * Keeps WebSocket connections with Boost.Beast on one shared io_context, without a thread for it.
 * Its handlers run only inside MoveOn, which Next calls when it has no news left, and the
 * destructor once more; so Next has to be called regularly, or connections stand still. A
 * WebSocket passes its calls to a Connection: a Line, plain or encrypted, or a Nowhere. A Line's
 * coroutine connects, then reads until an error ends it, and leaves News in a queue from which
 * Next takes them in order.
 */
#include "engine/http/WebSocket.h"

#include "engine/http/Url.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl/host_name_verification.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>

namespace Engine {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace ssl = boost::asio::ssl;
namespace websocket = boost::beast::websocket;
using asio::ip::tcp;
using Plain = beast::tcp_stream;
using Encrypted = beast::ssl_stream<beast::tcp_stream>;
using SocketState = WebSocket::SocketState;
using namespace std::chrono_literals;

// Spans the TCP connection and the TLS handshake together; the WebSocket handshake then gets as
// long again.
constexpr auto ConnectTime = 30s;
// After half of it without a word the other side is asked whether it is still there.
constexpr auto SilentTime = 60s;
// 16 MiB, or 16777216 bytes; a longer message ends the connection with an error.
constexpr std::size_t LongestText = 16 << 20;

// Never destroyed: statics may still let go of connections while the process ends.
asio::io_context& Context() {
    static auto* const context = new asio::io_context(1);
    return *context;
}

// Made once and shared by the encrypted lines. It checks that a certificate comes from an
// authority the system trusts; whether it belongs to the host is checked in Connect.
ssl::context& Certificates() {
    static auto* const certificates = [] {
        auto* const made = new ssl::context(ssl::context::tls_client);
        SSL_CTX_set_min_proto_version(made->native_handle(), TLS1_2_VERSION);
        made->set_default_verify_paths();
        made->set_verify_mode(ssl::verify_peer);
        return made;
    }();
    return *certificates;
}

// A context that has run out of work counts as stopped and would run nothing more without restart.
// poll runs what is ready and doesn't wait.
void MoveOn() {
    Context().restart();
    Context().poll();
}

// The address as the same server's for ordinary requests.
std::optional<Url> ParseAddress(const std::string& address) {
    return Url::Parse(address.starts_with("ws") ? "http" + address.substr(2) : address);
}

}

// What a WebSocket holds on to: the news not yet fetched, and the state. The state runs ahead of
// the news, so it can be Closed while texts still wait to be taken by Next.
class WebSocket::Connection {
public:
    virtual ~Connection() = default;
    virtual void Send(std::string text) = 0;
    virtual void Close(int code) = 0;
    virtual void BreakOff() = 0;

    // A failure makes two pieces of news, Failed with the reason and then Closed, so whoever waits
    // for Closed needs no second case.
    void Fail(std::string reason) {
        News.push_back({News::Kind::Failed, std::move(reason)});
        End({});
    }
    void End(CloseInfo end) {
        News.push_back({News::Kind::Closed, {}, std::move(end)});
        State = SocketState::Closed;
        // Also needed here, since an attempt that fails never reaches Open, where the hold is
        // otherwise let go.
        Connecting.reset();
    }

    std::deque<WebSocket::News> News;
    SocketState State = SocketState::Connecting;
    std::optional<Clock::Hold> Connecting = Clock::Hold();
};

namespace {

// An address that can't be connected to.
class Nowhere : public WebSocket::Connection {
public:
    Nowhere() { Fail("This is no address for a connection"); }
    void Send(std::string) override {}
    void Close(int) override {}
    void BreakOff() override {}
};

// The coroutine and each pending write or goodbye share ownership of the line, so it outlives its
// WebSocket until they have finished.
template <class Stream> class Line : public WebSocket::Connection, public std::enable_shared_from_this<Line<Stream>> {
public:
    template <class... Args> explicit Line(Url url, Args&... args) : _url(std::move(url)), _stream(Context(), args...) {}

    // Not part of the constructor, because shared_from_this works only once a shared_ptr owns the
    // line.
    void Start() { asio::co_spawn(Context(), Run(this->shared_from_this()), asio::detached); }

    // Text is dropped unless the line is open. The stream allows one write at a time, so a write
    // starts here only if none is under way; the front of _waiting is the one being written.
    void Send(std::string text) override {
        if (State != SocketState::Open) return;
        _waiting.push_back(std::move(text));
        if (_waiting.size() == 1) SendFirst();
    }

    void Close(int code) override {
        // There is nobody to say goodbye to yet. The state stays Connecting until the coroutine
        // meets the error and calls Fail.
        if (State == SocketState::Connecting) BreakOff();
        if (State != SocketState::Open) return;
        // Refuses new texts, while those already waiting still go out: SendFirst says goodbye
        // after the last.
        State = SocketState::Closing;
        _goodbye = static_cast<websocket::close_code>(code);
        if (_waiting.empty()) SayGoodbye();
    }

    // Makes whatever the coroutine is waiting for fail, which ends it at the next MoveOn.
    void BreakOff() override {
        _resolver.cancel();
        beast::get_lowest_layer(_stream).close();
    }

private:
    // It holds on to the line for as long as it runs.
    static asio::awaitable<void> Run(std::shared_ptr<Line> self) {
        try {
            co_await self->Connect();
            self->State = SocketState::Open;
            self->Connecting.reset();
            self->News.push_back({WebSocket::News::Kind::Opened});
            // One read gives one whole message. The loop has no end of its own: it is left by an
            // exception.
            for (beast::flat_buffer buffer;; buffer.clear()) {
                co_await self->_stream.async_read(buffer, asio::use_awaitable);
                self->News.push_back({WebSocket::News::Kind::Text, beast::buffers_to_string(buffer.data())});
            }
        } catch (const boost::system::system_error& error) {
            // Once it has said goodbye it doesn't matter how the other side hangs up.
            const websocket::close_reason& reason = self->_stream.reason();
            // A reason is there once the other side's goodbye has arrived. Without one, a lost
            // connection counts as a failure.
            if (error.code() != websocket::error::closed && !reason) co_return self->Fail(error.code().message());
            self->End({reason ? reason.code : websocket::close_code::no_status, reason.reason.c_str(), true});
        }
    }

    asio::awaitable<void> Connect() {
        const std::string port = std::to_string(_url.Port);
        // An address of numbers alone may stand in brackets, which are no part of it.
        const std::string host = _url.Host.starts_with('[') ? _url.Host.substr(1, _url.Host.size() - 2) : _url.Host;
        const auto places = co_await _resolver.async_resolve(host, port, asio::use_awaitable);
        beast::tcp_stream& wire = beast::get_lowest_layer(_stream);
        wire.expires_after(ConnectTime);
        co_await wire.async_connect(places, asio::use_awaitable);
        wire.socket().set_option(tcp::no_delay(true));
        // The name goes out before the handshake so that a server with several hosts can pick its
        // certificate, and the callback must be in place by then to compare it.
        if constexpr (std::same_as<Stream, Encrypted>) {
            Encrypted& secret = _stream.next_layer();
            SSL_set_tlsext_host_name(secret.native_handle(), host.c_str());
            secret.set_verify_callback(ssl::host_name_verification(host));
            co_await secret.async_handshake(ssl::stream_base::client, asio::use_awaitable);
        }
        // From here on the stream watches its times itself.
        wire.expires_never();
        _stream.set_option(websocket::stream_base::timeout{ConnectTime, SilentTime, true});
        _stream.read_message_max(LongestText);
        const std::string target = (_url.Path.empty() ? "/" : _url.Path) + (_url.Query.empty() ? "" : "?" + _url.Query);
        co_await _stream.async_handshake(_url.Host + ":" + port, target, asio::use_awaitable);
    }

    // The buffer only points at the text, so it stays in front until written; adding to the end of
    // a deque doesn't move it. After an error it remains there, which keeps Send from starting
    // another write.
    void SendFirst() {
        _stream.async_write(asio::buffer(_waiting.front()), [self = this->shared_from_this()](beast::error_code error, std::size_t) {
            // The one who reads learns of it too, and tells.
            if (error) return;
            self->_waiting.pop_front();
            if (!self->_waiting.empty())
                self->SendFirst();
            else if (self->State == SocketState::Closing)
                self->SayGoodbye();
        });
    }

    // The handler does nothing but keep the line alive. The end is noticed by the coroutine's
    // read, which then calls End.
    void SayGoodbye() {
        _stream.async_close(_goodbye, [self = this->shared_from_this()](beast::error_code) {});
    }

    Url _url;
    tcp::resolver _resolver{Context()};
    websocket::stream<Stream> _stream;
    std::deque<std::string> _waiting;
    websocket::close_code _goodbye = websocket::close_code::normal;
};

template <class Stream, class... Args> std::shared_ptr<WebSocket::Connection> Begin(const Url& url, Args&... args) {
    auto line = std::make_shared<Line<Stream>>(url, args...);
    line->Start();
    return line;
}

}

// An address that can't be parsed or has another scheme gets a Nowhere, so _connection is never
// null and the failure arrives as news.
WebSocket::WebSocket(const std::string& url) {
    const std::optional<Url> address = ParseAddress(url);
    if (address && address->Scheme == "http")
        _connection = Begin<Plain>(*address);
    else if (address && address->Scheme == "https")
        _connection = Begin<Encrypted>(*address, Certificates());
    else
        _connection = std::make_shared<Nowhere>();
}

WebSocket::~WebSocket() {
    _connection->BreakOff();
    // Lets the coroutine see the break and give up its hold on the line. Other connections move on
    // with it.
    MoveOn();
}

// Polls only when the queue is empty, so what has arrived is handed out first. Call it until it
// returns nothing to fetch all there is.
std::optional<WebSocket::News> WebSocket::Next() {
    std::deque<News>& news = _connection->News;
    if (news.empty()) MoveOn();
    if (news.empty()) return std::nullopt;
    News first = std::move(news.front());
    news.pop_front();
    return first;
}

WebSocket::SocketState WebSocket::State() const { return _connection->State; }
void WebSocket::Send(std::string text) { _connection->Send(std::move(text)); }
void WebSocket::Close(int code) { _connection->Close(code); }

}
