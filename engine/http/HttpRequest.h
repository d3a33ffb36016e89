#pragma once

namespace Engine {

enum class HttpMethod { Get, Post, Delete, Head, Put };

struct HttpHeader {
    std::string Name;
    std::string Value;
};

// What is to be asked of a server. Only http and https are spoken.
struct HttpRequest {
    HttpMethod Method = HttpMethod::Get;
    std::string Url = {};
    // Sent in this order. The length of the body is added by itself.
    std::vector<HttpHeader> Headers = {};
    // Any bytes; GET and HEAD send none.
    std::string Body = {};
    // How long the whole transfer may take; 0 waits for as long as it takes.
    double TimeoutSeconds = 0;
    bool FollowRedirects = true;
    // A longer answer ends the transfer as if none had come.
    std::uint64_t LongestAnswer = 256 << 20;
};

}
