#pragma once

#include "engine/http/HttpRequest.h"
#include "engine/time/Clock.h"

struct curl_slist;

namespace Engine {

struct HttpProgress {
    std::uint64_t Bytes = 0;
    // 0 while nobody knows.
    std::uint64_t Total = 0;
    float Fraction() const { return Total ? static_cast<float>(Bytes) / static_cast<float>(Total) : 0; }
};

// A request on its way, and its answer once it is done. An answer that didn't arrive whole counts as none. The transfer is
// cancelled when the last one who holds it lets go of it. While it runs, a stepped clock stands still.
class HttpTransfer {
public:
    // Http::Send makes them.
    explicit HttpTransfer(HttpRequest request);
    ~HttpTransfer();
    HttpTransfer(const HttpTransfer&) = delete;

    bool IsDone() const { return !_handle; }
    // The answer's status, such as 200 or 404; 0 when no answer came: refused, timed out, broken off, cancelled.
    int Status() const { return _status; }
    // Why no answer came, or what the server calls a status of 400 or more: "404 Not Found". Else empty.
    const std::string& Error() const { return _error; }
    const std::vector<HttpHeader>& Headers() const { return _headers; }
    // The first header of that name, however it is capitalised; "" when there is none.
    std::string Header(std::string_view name) const;
    const std::string& Body() const { return _body; }

    const HttpProgress& Upload() const { return _upload; }
    const HttpProgress& Download() const { return _download; }

    void Cancel();

private:
    friend class Http;

    void Finish(int code);
    void Fail(std::string error);
    void Release();
    bool IsTooLong(std::size_t more);

    static std::size_t OnHeader(const char* line, std::size_t size, std::size_t count, HttpTransfer* self);
    static std::size_t OnBody(const char* bytes, std::size_t size, std::size_t count, HttpTransfer* self);
    static int OnProgress(HttpTransfer* self, std::int64_t downloadTotal, std::int64_t downloaded, std::int64_t uploadTotal,
                          std::int64_t uploaded);

    HttpRequest _request;
    void* _handle;
    curl_slist* _sentHeaders = nullptr;
    std::array<char, 256> _reason = {};
    std::optional<Clock::Hold> _hold = Clock::Hold();

    int _status = 0;
    std::string _statusLine;
    std::string _error;
    std::vector<HttpHeader> _headers;
    bool _hasAllHeaders = false;
    std::string _body;
    std::uint64_t _received = 0;
    HttpProgress _upload;
    HttpProgress _download;
};

}
