#pragma once

namespace Engine {

// Small secrets, such as the tokens of an account, by name. They lie in a file of their own that only the player can read.
// Each change is safe on the disk before the call returns. There is a second file, for when the first one is damaged: what is
// lost here can't be had again.
class SecretStore {
public:
    explicit SecretStore(std::filesystem::path file);

    // A missing one reads as "".
    std::string Get(std::string_view name) const;
    void Set(std::string_view name, std::string_view secret);
    void Delete(std::string_view name);

private:
    using Secrets = std::map<std::string, std::string, std::less<>>;
    void Write(Secrets secrets);

    std::filesystem::path _file, _copy;
    Secrets _secrets;
};

}
