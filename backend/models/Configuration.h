#pragma once

#include "backend/models/StorageConfiguration.h"

namespace QUELVOAPI::Models {

// Which configuration the client reads.
enum class Environment { Production, Stage, Development };

// Where the backend is and how to speak to it.
struct Configuration {
    // How the client signs in: with the program's identity, or with the player's account.
    enum class AuthenticationMethod { Default, QUELVOID };

    std::string ProjectID;
    std::string RestURL;
    // The address of the account service; "{0}" stands for the version of its interface.
    std::string QuelvoIdRestURL;
    std::string WsURL;
    AuthenticationMethod AuthMethod = AuthenticationMethod::Default;
    StorageConfiguration StorageConfig;
    // Pages where players meet and hear news; empty where there are none.
    std::string ChatURL;
    std::string ChannelURL;
    // Other machines than the backend's to which the answers of surveys may be sent.
    std::vector<std::string> SurveyHosts;

    static void Members(auto& type) {
        type.Field("projectID", &Configuration::ProjectID)
            .Field("restURL", &Configuration::RestURL)
            .Field("quelvoIdRestURL", &Configuration::QuelvoIdRestURL)
            .Field("wsURL", &Configuration::WsURL)
            .Field("authMethod", &Configuration::AuthMethod)
            .Field("storageConfiguration", &Configuration::StorageConfig)
            .Field("chatURL", &Configuration::ChatURL)
            .Field("channelURL", &Configuration::ChannelURL)
            .Field("surveyHosts", &Configuration::SurveyHosts);
    }
};

// Who asks for a token under the default method.
struct Options {
    std::string UserID = {};
    std::string ProjectID = {};
    std::string Country = {};
    // Filled in by the client.
    std::string Version = {};

    static void Members(auto& type) {
        type.Field("UserID", &Options::UserID)
            .Field("ProjectID", &Options::ProjectID)
            .Field("Country", &Options::Country)
            .Field("Version", &Options::Version);
    }
};

}
