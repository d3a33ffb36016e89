/*
 * Carries one request through libcurl and keeps its answer in memory. The constructor sets up the
 * handle and gives it to Http; while Http::Poll runs, libcurl calls OnHeader, OnBody and
 * OnProgress with this object, and Poll hands the outcome to Finish. Whether by Finish or Cancel,
 * a transfer ends in Release, which clears _handle, and that is what IsDone looks at. libcurl
 * keeps bare pointers into this object, so it must stay where it is until then.
 */
#include "engine/http/HttpTransfer.h"

#include "engine/http/Http.h"
#include "engine/http/Url.h"
#include "engine/values/Text.h"

#include <curl/curl.h>

namespace Engine {

namespace {

// libcurl may write this many bytes into _reason, which the header declares with a plain 256.
static_assert(CURL_ERROR_SIZE == 256);

// Text that can't be parsed counts as another machine. Parse gives the host in lower case, so
// "LOCALHOST" is found too.
bool IsThisMachine(const std::string& url) {
    const std::optional<Url> address = Url::Parse(url);
    return address && (address->Host == "localhost" || address->Host == "[::1]" || address->Host.starts_with("127."));
}

}

HttpTransfer::HttpTransfer(HttpRequest request) : _request(std::move(request)), _handle(curl_easy_init()) {
    // curl_easy_setopt takes variadic arguments and converts nothing: numbers have to arrive as
    // long or curl_off_t, hence 1L and the casts.
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(_handle, option, value); };
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_URL, _request.Url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, _request.FollowRedirects ? 1L : 0L);
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(std::ceil(_request.TimeoutSeconds * 1000)));
    set(CURLOPT_NOSIGNAL, 1L);
    // A proxy that the player has set knows nothing of this machine's own addresses.
    if (IsThisMachine(_request.Url)) set(CURLOPT_PROXY, "");

    // libcurl doesn't copy the body, so it must be the one in _request, which lives as long as the
    // handle. Its size is given since it may contain zero bytes.
    if (_request.Method == HttpMethod::Head) {
        set(CURLOPT_NOBODY, 1L);
    } else if (_request.Method != HttpMethod::Get) {
        set(CURLOPT_POST, 1L);
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.Body.size()));
        set(CURLOPT_POSTFIELDS, _request.Body.c_str());
    }
    // This replaces just the word POST; the body is sent as set above.
    if (_request.Method == HttpMethod::Delete) set(CURLOPT_CUSTOMREQUEST, "DELETE");
    if (_request.Method == HttpMethod::Put) set(CURLOPT_CUSTOMREQUEST, "PUT");

    // Without a value, these take back what would be added by itself: a guessed type, and a question that costs a round trip.
    for (const char* unwanted : {"Content-Type:", "Expect:"}) _sentHeaders = curl_slist_append(_sentHeaders, unwanted);
    for (const auto& [name, value] : _request.Headers) {
        // The length is counted anew, since a redirect can drop the body.
        if (Text::EqualIgnoringCase(name, "Content-Length")) continue;
        // libcurl takes "Name:" as an order to leave a header out. "Name;" sends it with an empty
        // value.
        std::string line = value.empty() ? name + ";" : name + ": " + value;
        // A line break would begin a header that nobody has asked for.
        std::erase_if(line, [](char letter) { return letter == '\r' || letter == '\n'; });
        _sentHeaders = curl_slist_append(_sentHeaders, line.c_str());
    }
    set(CURLOPT_HTTPHEADER, _sentHeaders);

    set(CURLOPT_ERRORBUFFER, _reason.data());
    set(CURLOPT_HEADERFUNCTION, &OnHeader);
    set(CURLOPT_HEADERDATA, this);
    set(CURLOPT_WRITEFUNCTION, &OnBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFOFUNCTION, &OnProgress);
    set(CURLOPT_XFERINFODATA, this);
    // Comes last, since from here on Poll may move the transfer and call back.
    Http::Add(_handle);
}

HttpTransfer::~HttpTransfer() { Cancel(); }

// Once done, a transfer keeps its answer, and Release isn't run a second time on a null handle.
void HttpTransfer::Cancel() {
    if (!IsDone()) Fail("cancelled");
}

std::string HttpTransfer::Header(std::string_view name) const {
    for (const HttpHeader& header : _headers) {
        if (Text::EqualIgnoringCase(header.Name, name)) return header.Value;
    }
    return "";
}

// Size is asked first, adding nothing: with a limit of 100, chunks of 60 and 60 make 120, OnBody
// returns 0, and libcurl would report a mere write error.
void HttpTransfer::Finish(int code) {
    if (IsTooLong(0)) return Fail("the answer is longer than " + std::to_string(_request.LongestAnswer) + " bytes");
    if (code != CURLE_OK) return Fail(_reason[0] ? _reason.data() : curl_easy_strerror(static_cast<CURLcode>(code)));
    // The library takes even half a head for an answer with nothing in it.
    if (!_hasAllHeaders) return Fail("the answer broke off");
    long status = 0;
    curl_easy_getinfo(_handle, CURLINFO_RESPONSE_CODE, &status);
    _status = static_cast<int>(status);
    // Unlike after Fail, headers and body remain: an error page is an answer too.
    if (_status >= 400) _error = _statusLine;
    Release();
}

// _status is still 0 here, as Finish sets it only once nothing can fail any more.
void HttpTransfer::Fail(std::string error) {
    _error = std::move(error);
    _headers.clear();
    _body.clear();
    Release();
}

// The order matters: the handle leaves Http's transfers before it is destroyed, and the header
// list it points to is freed after it.
void HttpTransfer::Release() {
    Http::Remove(_handle);
    curl_easy_cleanup(_handle);
    curl_slist_free_all(_sentHeaders);
    _handle = nullptr;
    _hold.reset();
}

// Counts heads and bodies together, those of redirects included. Exactly the limit is still
// allowed.
bool HttpTransfer::IsTooLong(std::size_t more) { return (_received += more) > _request.LongestAnswer; }

// libcurl passes one whole header line at a time, with size always 1. Returning another number
// than count ends the transfer.
std::size_t HttpTransfer::OnHeader(const char* line, std::size_t size, std::size_t count, HttpTransfer* self) {
    const std::string text = Text::Trim({line, count});
    if (text.starts_with("HTTP/")) {
        // Each redirect brings an answer of its own; the last one counts.
        self->_headers.clear();
        self->_hasAllHeaders = false;
        // "HTTP/1.1 404 Not Found" leaves "404 Not Found". Without a space, min turns npos into
        // the length, so substr gives "" instead of throwing.
        self->_statusLine = Text::Trim(text.substr(std::min(text.find(' '), text.size())));
    } else if (const std::size_t colon = text.find(':'); colon != text.npos) {
        self->_headers.push_back({text.substr(0, colon), Text::Trim(text.substr(colon + 1))});
    } else if (text.empty()) {
        self->_hasAllHeaders = true;
    }
    return self->IsTooLong(count) ? 0 : count;
}

std::size_t HttpTransfer::OnBody(const char* bytes, std::size_t size, std::size_t count, HttpTransfer* self) {
    // Checked before appending, so the body never grows past the limit.
    if (self->IsTooLong(count)) return 0;
    self->_body.append(bytes, count);
    return count;
}

int HttpTransfer::OnProgress(HttpTransfer* self, std::int64_t downloadTotal, std::int64_t downloaded, std::int64_t uploadTotal,
                             std::int64_t uploaded) {
    // libcurl names the total first, HttpProgress the bytes so far. Returning 0 lets the transfer
    // go on.
    self->_download = {static_cast<std::uint64_t>(downloaded), static_cast<std::uint64_t>(downloadTotal)};
    self->_upload = {static_cast<std::uint64_t>(uploaded), static_cast<std::uint64_t>(uploadTotal)};
    return 0;
}

}
