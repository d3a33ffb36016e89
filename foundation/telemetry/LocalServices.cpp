/*
 * Turns calls to the three telemetry services into entries of a local log: the name of the call, a
 * space and a JSON object of its arguments. Each service writes through a Record of its own, and
 * the Records share one FileWriter, so what different services are told stands in one file.
 * LocalAnalytics also keeps three maps of values: Fetch fills one from a file, Activate copies it
 * into the one that counts, and GetValue looks there before it turns to the defaults. No coroutine
 * here awaits anything, and the product analytics report that they are ready from within
 * Initialize.
 */
#include "foundation/telemetry/LocalServices.h"

#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/storage/Files.h"
#include "foundation/telemetry/FileWriter.h"

namespace Wirecat {

namespace {

using QUELVOAPI::Device;
using QUELVOAPI::JSON::Object;

constexpr const char* LogFolder = "ANALYTICS";
constexpr const char* ValuesFile = "remote-config.json";

// What a service writes to; all write into one file.
class Record {
public:
    explicit Record(std::string service) : _service(std::move(service)) {
        // Weak, so that the Records alone keep the writer alive. Three services made while the
        // first still lives get the same file; once the last of them is gone, the next Record
        // starts a new writer.
        static std::weak_ptr<FileWriter> shared;
        _file = shared.lock();
        // Works from right to left: _file owns the new writer before the weak pointer refers to
        // it. Given to the weak pointer alone, the writer would be gone at the end of the
        // statement.
        if (!_file) shared = _file = std::make_shared<FileWriter>(Device::PersistentDataPath / LogFolder);
    }

    // The service's name becomes the entry's type. Tutorial(3) gives the type "PRODUCT ANALYTICS"
    // and the message "Tutorial " followed by the object with step 3. Without details the text of
    // an empty object still follows the name.
    void Write(const std::string& call, const Object& details = {}) const {
        _file->Write({.Type = _service, .Message = call + " " + details.Text()});
    }

private:
    std::string _service;
    std::shared_ptr<FileWriter> _file;
};

class LocalProductAnalytics : public IProductAnalytics {
public:
    void Initialize(const std::string&, const Config& config, std::function<void()> onInitialized) override {
        _record.Write("Initialize",
                      Object().Add("version", config.AppVersion).Add("user_id", config.UserId).Add("level", config.CurrentLevel));
        // Runs before Initialize returns, so callers must have set up beforehand whatever their
        // callback uses. Since the entry is written first, calls made by the callback, such as
        // TrackPurchases, come after "Initialize" in the log.
        onInitialized();
    }
    void TrackPurchases() override { _record.Write("TrackPurchases"); }
    void SetUserId(const std::string& userId) override { _record.Write("SetUserId", Object().Add("user_id", userId)); }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        _record.Write("SetUserProperty", Object().Add(name, value));
    }
    void CustomEvent(const std::string& name, const EventParameters& parameters) override {
        // The event's name stands beside the call and the parameters get an object of their own,
        // so no parameter can clash with the name.
        _record.Write("CustomEvent " + name, Object().Add("parameters", parameters));
    }
    void LevelUp(int level, const Balances& balances) override {
        _record.Write("LevelUp", Object().Add("level", level).Add("balances", balances));
    }
    void CurrentBalance(const Balances& balances) override { _record.Write("CurrentBalance", Object().Add("balances", balances)); }
    void CurrencyAccrual(const std::string& currency, int amount, const std::string& source, AccrualType type) override {
        _record.Write("CurrencyAccrual",
                      Object().Add("currency", currency).Add("amount", amount).Add("source", source).Add("type", NameOf(type)));
    }
    void VirtualCurrencyPayment(const PaymentInfo& payment, int price, const std::string& currency) override {
        _record.Write("VirtualCurrencyPayment", Object()
                                                    .Add("id", payment.PurchaseId)
                                                    .Add("type", payment.PurchaseType)
                                                    .Add("amount", payment.Amount)
                                                    .Add("price", price)
                                                    .Add("currency", currency));
    }
    void Tutorial(int step) override { _record.Write("Tutorial", Object().Add("step", step)); }
    void StartProgression(const std::string& name, const std::optional<ProgressionStart>& parameters) override {
        Object details;
        // Without parameters the object stays empty, which tells such a start from one with an
        // empty source and difficulty 0.
        if (parameters) details.Add("source", parameters->Source).Add("difficulty", parameters->Difficulty);
        _record.Write("StartProgression " + name, details);
    }
    void FinishProgression(const std::string& name, bool isSuccessful) override {
        _record.Write("FinishProgression " + name, Object().Add("successful", isSuccessful));
    }
    void AdImpression(const std::string& network, double revenue, const std::string& placement, const std::string& unit) override {
        _record.Write("AdImpression",
                      Object().Add("network", network).Add("revenue", revenue).Add("placement", placement).Add("unit", unit));
    }

private:
    Record _record{"PRODUCT ANALYTICS"};
};

class LocalAnalytics : public IAnalytics {
public:
    Task<std::string> CheckDependencies() override { co_return "available"; }
    Task<> SetDefaults(Values defaults) override {
        // Replaces the whole set: defaults from an earlier call that are missing in the new one
        // are gone.
        _defaults = std::move(defaults);
        co_return;
    }
    // The permitted age is ignored and the file is read on each call, so an edited file counts
    // after the next Fetch and Activate.
    Task<FetchInfo> Fetch(TimeSpan) override {
        const std::filesystem::path file = Device::PersistentDataPath / ValuesFile;
        // Without this, values from an earlier fetch would outlive the deletion of the file. With
        // it, a missing file leaves the map empty, and the next Activate brings back the defaults.
        _fetched.clear();
        if (std::filesystem::exists(file)) FromJson(Files::Read(file), _fetched, ThrowJsonError);
        // A missing file counts as success, too. An exception thrown while reading skips this
        // line, so there is then no FetchInfo at all.
        co_return FetchInfo{.IsSuccessful = true, .Time = Clock::UtcNow()};
    }
    Task<> Activate() override {
        // A copy, not a move: a second Activate without a Fetch in between must not empty the
        // active values.
        _active = _fetched;
        co_return;
    }
    std::optional<std::string> GetValue(std::string_view key) const override {
        // The order decides. With "90" active and "900" as the default, the answer is "90"; before
        // the first Activate it is "900". An empty text among the active values counts as found
        // and hides the default.
        for (const Values* values : {&_active, &_defaults}) {
            if (const auto found = values->find(key); found != values->end()) return found->second;
        }
        return std::nullopt;
    }

    void LogEvent(const std::string& name, const EventParameters& parameters) override {
        _record.Write("LogEvent " + name, Object().Add("parameters", parameters));
    }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        _record.Write("SetUserProperty", Object().Add(name, value));
    }

private:
    Record _record{"ANALYTICS"};
    Values _defaults, _fetched, _active;
};

class LocalAttribution : public IAttribution {
public:
    // The app token is not written to the log. OnAttributionChanged is neither kept nor called, so
    // callers must not wait for it.
    void Start(const Config& config) override {
        _record.Write("Start", Object().Add("environment", NameOf(config.Environment)).Add("player", config.ExternalDeviceId));
    }
    void TrackEvent(const Event& event) override {
        Object details;
        // Parts that an event lacks leave no keys behind, rather than a zero or empty texts: one
        // with neither revenue nor product shows its parameters alone.
        if (event.Revenue) details.Add("revenue", event.Revenue->Amount).Add("currency", event.Revenue->Currency);
        if (!event.ProductId.empty()) details.Add("product", event.ProductId).Add("transaction", event.TransactionId);
        _record.Write("TrackEvent " + event.Token, details.Add("parameters", event.PartnerParameters));
    }
    void TrackAdRevenue(const std::string& source, const std::string& adNetwork, const Money& revenue) override {
        _record.Write(
            "TrackAdRevenue",
            Object().Add("source", source).Add("network", adNetwork).Add("revenue", revenue.Amount).Add("currency", revenue.Currency));
    }

private:
    Record _record{"ATTRIBUTION"};
};

}

std::unique_ptr<IProductAnalytics> LocalServices::MakeProductAnalytics() { return std::make_unique<LocalProductAnalytics>(); }
std::unique_ptr<IAnalytics> LocalServices::MakeAnalytics() { return std::make_unique<LocalAnalytics>(); }
std::unique_ptr<IAttribution> LocalServices::MakeAttribution() { return std::make_unique<LocalAttribution>(); }

}
