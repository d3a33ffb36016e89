/*
 * Connects a WebSocket to an encrypted echo server on this machine and follows the news that it
 * reports, from opening to closing. Certificate makes the server's identity in memory, Echo serves
 * a single guest with it on a thread of its own, and Next() waits for the next piece of news. The
 * tests go through a line that works, lines whose certificate must be refused, and addresses that
 * can't be reached. After a failure they expect Failed first and Closed next.
 */
#include "engine/http/WebSocket.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <fstream>
#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

using namespace Engine;

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::ip::tcp;
using Kind = WebSocket::News::Kind;

// A key and a certificate for "localhost" that vouches for itself.
struct Certificate {
    std::string Key, Text;

    Certificate() {
        EVP_PKEY* const key = EVP_RSA_gen(2048);
        X509* const certificate = X509_new();
        // Versions are counted from 0, so 2 stands for version 3.
        X509_set_version(certificate, 2);
        ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
        // Valid from an hour ago until an hour from now.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_set_pubkey(certificate, key);
        // The name still belongs to the certificate, so it is changed in place and not freed.
        X509_NAME* const name = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
        X509_set_issuer_name(certificate, name);
        // Has to come last, since the signature covers the fields set above.
        X509_sign(certificate, key, EVP_sha256());
        Key = Written([&](BIO* text) { PEM_write_bio_PrivateKey(text, key, nullptr, nullptr, 0, nullptr, nullptr); });
        Text = Written([&](BIO* text) { PEM_write_bio_X509(text, certificate); });
        X509_free(certificate);
        EVP_PKEY_free(key);
    }

    // The bytes belong to the BIO, so they are copied into the string before it is freed.
    static std::string Written(const std::function<void(BIO*)>& write) {
        BIO* const memory = BIO_new(BIO_s_mem());
        write(memory);
        char* bytes = nullptr;
        const long size = BIO_get_mem_data(memory, &bytes);
        const std::string text(bytes, static_cast<std::size_t>(size));
        BIO_free(memory);
        return text;
    }
};

// Takes one guest, to whom it says back what it hears.
class Echo {
public:
    explicit Echo(const Certificate& certificate) {
        _tls.use_private_key(asio::buffer(certificate.Key), asio::ssl::context::pem);
        _tls.use_certificate(asio::buffer(certificate.Text), asio::ssl::context::pem);
        // The acceptor already listens when the thread starts, so a guest may connect before
        // accept() is reached. The thread uses the members above it, which are therefore declared
        // before it.
        _thread = std::thread([this] {
            beast::websocket::stream<beast::ssl_stream<tcp::socket>> guest(_door.accept(), _tls);
            beast::error_code error;
            guest.next_layer().handshake(asio::ssl::stream_base::server, error);
            if (!error) guest.accept(error);
            // The buffer is cleared after each message, as the next read would otherwise add to it
            // and the echo would repeat the old text.
            for (beast::flat_buffer buffer; !error; buffer.clear()) {
                guest.read(buffer, error);
                if (!error) guest.write(buffer.data(), error);
            }
        });
    }
    // Waits until the guest has come and gone. Without a guest accept() would never return, so
    // each Echo needs one, and the guest has to end first.
    ~Echo() { _thread.join(); }
    std::string Port() const { return std::to_string(_door.local_endpoint().port()); }

private:
    asio::io_context _context;
    tcp::acceptor _door{_context, tcp::endpoint(asio::ip::address_v4::loopback(), 0)};
    asio::ssl::context _tls{asio::ssl::context::tls_server};
    std::thread _thread;
};

// Asks about once a millisecond, for five seconds or a little more, so that a silent line can't
// hang the test.
WebSocket::News Next(WebSocket& line) {
    for (int i = 0; i < 5000; ++i) {
        if (auto news = line.Next()) return *news;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return {Kind::Failed, "nothing has happened"};
}

}

TEST(WebSocket, SpeaksInSecretOnlyWithWhomThisDeviceTrusts) {
    const Certificate known, unknown;
    const std::filesystem::path trusted = std::filesystem::temp_directory_path() / ("trusted-" + std::to_string(std::random_device()()));
    // The stream is a temporary, so the file is written and closed at the end of this line, before
    // OpenSSL is pointed to it.
    std::ofstream(trusted) << known.Text;
    setenv("SSL_CERT_FILE", trusted.c_str(), 1);
    {
        const Echo friendly(known);
        // Declared after the server, so it is destroyed before it and the server's thread can end.
        WebSocket line("wss://localhost:" + friendly.Port() + "/");
        const WebSocket::News first = Next(line);
        EXPECT_EQ(first.What, Kind::Opened) << first.Text;
        line.Send("Hello");
        line.Send("Goodbye");
        EXPECT_EQ(Next(line).Text, "Hello");
        EXPECT_EQ(Next(line).Text, "Goodbye");
        line.Close();
        const WebSocket::News last = Next(line);
        EXPECT_EQ(last.What, Kind::Closed);
        // 1000 is the code for a normal end.
        EXPECT_EQ(last.End.Code, 1000);
        EXPECT_TRUE(last.End.WasClean);
    }
    // Each pair has one thing wrong. The first has the right name, but a certificate that isn't in
    // the trusted file. The second is trusted, but made out to "localhost" and not to the address
    // that is called.
    for (const auto& [certificate, host] : {std::pair(&unknown, "localhost"), std::pair(&known, "127.0.0.1")}) {
        const Echo other(*certificate);
        WebSocket line(std::string("https://") + host + ":" + other.Port());
        EXPECT_EQ(Next(line).What, Kind::Failed) << host;
        EXPECT_EQ(Next(line).What, Kind::Closed);
    }
    std::filesystem::remove(trusted);
}

TEST(WebSocket, TellsOfAnAddressThatLeadsNowhere) {
    for (const char* url : {"", "nonsense", "file:///etc/hostname", "ws://127.0.0.1:1/"}) {
        WebSocket line(url);
        EXPECT_EQ(Next(line).What, Kind::Failed) << url;
        EXPECT_EQ(Next(line).What, Kind::Closed);
        EXPECT_EQ(line.State(), WebSocket::SocketState::Closed);
    }
    // Lines that have failed must not go on holding the clock.
    EXPECT_FALSE(Clock::IsHeld());
}
