#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::ComputerSystem {

// Why a part doesn't go into a computer, or what to mind when it does.
struct ComputerError {
    // Physical: the part doesn't fit in. Logical: it fits, but the parts would work badly together.
    enum class ErrorType { Physical, Logical };

    ErrorType Type = ErrorType::Physical;
    // Only developers read it.
    std::string DebugError;
    // The key stands behind "BUILDING_ERROR/", and the text has a hole for each argument. Arguments may be keys of names themselves, or
    // amounts.
    std::string TranslationKey;
    std::vector<std::string> Args;

    // One sentence for the player, with the name of the part. Only the main thread knows the texts.
    std::string ToText() const;

    static ComputerError Physical(std::string debugError, std::string translationKey, std::vector<std::string> args = {}) {
        return {ErrorType::Physical, std::move(debugError), std::move(translationKey), std::move(args)};
    }
    static ComputerError Logical(std::string debugError, std::string translationKey, std::vector<std::string> args = {}) {
        return {ErrorType::Logical, std::move(debugError), std::move(translationKey), std::move(args)};
    }
    static ComputerError BusySlot() { return Physical("The slot is busy", "slot_busy"); }
    static ComputerError NoCase() { return Physical("You should install PCCase first", "install_case_first"); }
    // The misspelt keys are those of the texts.
    static ComputerError NoMotherboard() { return Physical("You should install Motherboard first", "instal_motherboard_first"); }
    // One that the catalogue no longer has.
    static ComputerError UnknownPart(std::string name) {
        return Physical("The catalogue has no `" + name + "`", "unknown_part", {std::move(name)});
    }

    bool operator==(const ComputerError&) const = default;
};

// The answer of a rule. Only `IsFit` decides: a part may fit and still come with something to mind.
struct FitResult {
    bool IsFit = true;
    std::vector<ComputerError> Errors = {};

    static FitResult Refused(ComputerError error) { return {false, {std::move(error)}}; }

    explicit operator bool() const { return IsFit; }
    FitResult& Refuse(ComputerError error) { return Add(Refused(std::move(error))); }
    FitResult& Warn(ComputerError error) { return Add({true, {std::move(error)}}); }
    // The part fits if both answers say so.
    FitResult& Add(FitResult other) {
        IsFit = IsFit && other.IsFit;
        std::ranges::move(other.Errors, std::back_inserter(Errors));
        return *this;
    }
};

}
