#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Addons {

// A count of bytes, and its readings in larger units of a thousand each.
class Size {
public:
    constexpr Size() = default;
    constexpr Size(std::unsigned_integral auto bytes) : _bytesCount(bytes) {}
    constexpr explicit Size(std::signed_integral auto bytes) : _bytesCount(static_cast<std::uint64_t>(bytes)) {}

    constexpr std::uint64_t B() const { return _bytesCount; }
    constexpr float KB() const { return static_cast<float>(static_cast<double>(_bytesCount) / 1e3); }
    constexpr float MB() const { return static_cast<float>(static_cast<double>(_bytesCount) / 1e6); }
    constexpr float GB() const { return static_cast<float>(static_cast<double>(_bytesCount) / 1e9); }

    constexpr auto operator<=>(const Size&) const = default;

private:
    std::uint64_t _bytesCount = 0;
};

// How far a request, a download or a write has come.
struct RequestProgress {
    enum class Status { Meta, Download, CacheDownload, Upload, CacheUpload, Unpacking };

    // From 0 to 1.
    float progress = 0;
    Size actualSize;
    Size totalSize;
    Status status = Status::Download;
};

}
