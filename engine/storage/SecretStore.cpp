/*
 * Keeps secrets by name in a map and in two equal files, each closed by a digest of all before it.
 * The constructor turns to the second when the first isn't whole. A change is made to a copy of
 * the map, written to both files in full, and only then taken over, so a failed write leaves the
 * map as it was.
 */
#include "engine/storage/SecretStore.h"

#include "engine/storage/Files.h"
#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Hash.h"

namespace Engine {

namespace {

// Ends each name and each secret in the file, and so can't be part of them.
constexpr char End = '\0';

std::string ReadIfThere(const std::filesystem::path& file) { return std::filesystem::exists(file) ? Files::Read(file) : ""; }

std::string Seal(std::string_view text) { return ToHex(Hash::Sha256(text)) + End; }

// Whether a file is as it was written: its last word is the digest of all before it.
bool IsWhole(std::string_view text) {
    // Digests are equally long, so that of any text gives the length.
    const std::size_t length = Seal("").size();
    return text.size() >= length && text.substr(text.size() - length) == Seal(text.substr(0, text.size() - length));
}

}

SecretStore::SecretStore(std::filesystem::path file) : _file(std::move(file)), _copy(_file.string() + "-copy") {
    std::string text = ReadIfThere(_file);
    if (!IsWhole(text)) {
        const std::string copy = ReadIfThere(_copy);
        if (IsWhole(copy)) text = copy;
    }
    std::vector<std::string> parts;
    for (std::size_t start = 0, end; (end = text.find(End, start)) != text.npos; start = end + 1)
        parts.push_back(text.substr(start, end - start));
    // Names and secrets take turns, and the digest is left over: two secrets make five parts, and
    // pairs begin at 0 and 2.
    for (std::size_t i = 0; i + 1 < parts.size(); i += 2) _secrets[parts[i]] = parts[i + 1];
}

std::string SecretStore::Get(std::string_view name) const {
    const auto found = _secrets.find(name);
    return found == _secrets.end() ? "" : found->second;
}

void SecretStore::Set(std::string_view name, std::string_view secret) {
    // A zero byte within a word would shift all the pairs behind it.
    if (name.find(End) != name.npos || secret.find(End) != secret.npos) throw ArgumentException("A secret can't hold a zero byte");
    Secrets secrets = _secrets;
    secrets[std::string(name)] = secret;
    Write(std::move(secrets));
}

void SecretStore::Delete(std::string_view name) {
    Secrets secrets = _secrets;
    if (secrets.erase(std::string(name))) Write(std::move(secrets));
}

void SecretStore::Write(Secrets secrets) {
    std::string text;
    for (const auto& [name, secret] : secrets) (text += name + End) += secret + End;
    text += Seal(text);
    // The files are written one after the other, so when the process ends during one write, the
    // other file isn't touched by it.
    Files::Write(_file, text);
    Files::Write(_copy, text);
    _secrets = std::move(secrets);
}

}
