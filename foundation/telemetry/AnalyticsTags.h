/*
 * Ties each event and user property to the text under which it is sent, as constants that
 * EventLogsAdapter takes. Events and properties have types of their own, so that one can't be
 * passed for the other. The constants are free to be renamed, while a changed text makes a new
 * event or property for whoever receives it.
 */
#pragma once

#include "foundation/Names.h"

// The names of all analytics events and user properties, a namespace for each feature. They are known outside: one that is
// misspelt stays so.
namespace Wirecat {

// Names an event.
struct EventTag {
    // Only a view. The literals below live as long as the program, but a tag made from another
    // string must not outlive that string.
    std::string_view Name;
};

// Names a property of the user.
struct PropertyTag {
    // AttributionService makes such tags from a local string, which works because SetUserProperty
    // copies the name before it passes it on.
    std::string_view Name;
};

// clang-format off
namespace UserPropertyTags {
    // Constant and text can differ: PlayerLevel is sent as "level". AttributionService also sets
    // properties whose names it gets at run time, without a constant here.
    inline constexpr PropertyTag UserCreated{"user_created"}, UserId{"user_id"}, Login{"login"}, Country{"country"}, Device{"device"},
        Platform{"platform"}, Version{"version"}, FirstAppVersion{"first_app_version"}, Email{"email"}, Gender{"gender"}, Age{"age"},
        Cheater{"cheater"}, PlayerLevel{"level"}, AbTests{"ab_tests"};
}

namespace UserEventTags { inline constexpr EventTag LevelUp{"level_up"}, ExpChange{"exp_change"}; }
namespace UnlockMechanicTags { inline constexpr EventTag MechanicUnlocked{"mechanic_unlocked"}; }
namespace MiningTags {
    // The session log shows the text and not the constant, so look for the text when you trace an
    // entry back: "table_upgrade" is UPGRADE_MINING_SLOT, and "mining_start" is StartMining.
    inline constexpr EventTag StartMining{"mining_start"}, SetPC{"mining_pc_set"}, MiningPlaceBuy{"mining_place_buy"},
        UPGRADE_MINING_SLOT{"table_upgrade"}, UPGRADE_ROOM{"room_upgrade"};
}
namespace EnergyTags { inline constexpr EventTag NotEnoughEnergy{"energy_not_enough"}, EnergyAtZero{"energy_at_zero"}; }
namespace GameFlowTags {
    // Start, end and retry share the beginning "flow_game_"; BonusUsed does without it, so a
    // filter by that beginning leaves it out.
    inline constexpr EventTag StartGame{"flow_game_start"}, EndGame{"flow_game_end"}, BonusUsed{"bonus_used"}, RetryGame{"flow_game_retry"};
}
namespace BuildingTags {
    // Building and upgrading each have a start, a finish and a cancel of their own, so counts of
    // the one don't hold the other.
    inline constexpr EventTag BuildingStart{"building_start"}, BuildingFinished{"building_finished"}, InsertDetail{"insert_detail"},
        BuildingError{"building_error"}, BuildingCancel{"building_cancel"}, UpgradeStart{"upgrade_start"},
        UpgradeFinished{"upgrade_finished"}, UpgradeCancel{"upgrade_cancel"};
}
namespace SoftwareTags {
    // The four action events have one name each, so which action it was can only be told by the
    // parameters.
    inline constexpr EventTag OsStarted{"os_started"}, OsFinished{"os_finished"}, OsAction{"os_action"},
        WallpaperAction{"wallpaper_action"}, ProgramAction{"program_action"}, GameAction{"game_action"}, Benchmark{"benchmark"};
}
namespace ReportTags {
    // A failed report has a name of its own and isn't a parameter of ReportSent.
    inline constexpr EventTag ReportSent{"report_sent"}, ReportSentFailed{"report_sent_failed"}, ReportWindowOpen{"report_window_open"};
}
namespace StatisticTags {
    // AttributionService reports a new day of retention too, but by a token of its own; a change
    // of RetentionNewDay here doesn't touch that one.
    inline constexpr EventTag LoadingStarted{"loading_started"}, LoginPanelShowed{"login_panel_showed"}, LoginFinished{"login_finished"},
        LoadingFinished{"loading_finished"}, SessionStart{"session_start"}, MeanSessionTime{"mean_session_time"},
        PayingStatus{"paying_status"}, RegistrationTime{"registration_time"}, RetentionNewDay{"retention_new_day"},
        GameNotificationUnlock{"game_notification_unlock"}, NotificationSent{"notification_sent"}, AbTestStarted{"ab_test_started"},
        AbTestEnded{"ab_test_ended"};
}
namespace IAPTags {
    // The two restoring events have "iap_purchases_" in their texts only, not in the constants.
    inline constexpr EventTag OpenPremiumShop{"open_premium_shop"}, ItemTransactionStart{"item_transaction_start"},
        ItemTransactionCompleted{"item_transaction_completed"}, ItemTransactionFailed{"item_transaction_failed"},
        LootBoxOpened{"loot_box_opened"}, LootBoxSkiped{"loot_box_skiped"}, RealPayment{"real_payment"},
        RestoringStart{"iap_purchases_restoring_start"}, RestoringFinished{"iap_purchases_restoring_finished"};
}
namespace OrderTags {
    // InsertWrongPc and ItemSteal belong to this group by their namespace alone; their texts don't
    // begin with "order_".
    inline constexpr EventTag OrderStart{"order_start"}, OrderCompleted{"order_completed"}, OrderDeclined{"order_declined"},
        InsertWrongPc{"insert_wrong_pc"}, ItemSteal{"item_steal"};
}
namespace QuestTags { inline constexpr EventTag QuestStart{"quest_start"}, QuestCompleted{"quest_completed"}; }
namespace CurrencyTags { inline constexpr EventTag CurrencyChange{"currency_change"}; }
namespace ComputerItemsInventoryTag { inline constexpr EventTag UpgradeLevel{"inventory_level_up"}, FullStorage{"full_storage"}; }
namespace UpgradeResourceTag { inline constexpr EventTag BuyResource{"buy_resource"}; }
namespace UpgradeResourcesStorage { inline constexpr EventTag StorageOpened{"storage_opened"}; }
namespace DailyRewardTags { inline constexpr EventTag DailyReward{"daily_reward"}; }
namespace DailyTaskTags {
    // Outside, these tasks are called daily quests. "daily_quest_completed" is a different event
    // from "quest_completed" in QuestTags and "city_quest_completed" in NPCTasksTag.
    inline constexpr EventTag TaskCompleted{"daily_quest_completed"}, HalfOfTasksCopmleted{"half_daily_quest_finished"},
        AllTasksCompleted{"all_daily_quest_finished"};
}
namespace SettingsTag { inline constexpr EventTag SettingsOpen{"settings_open"}; }
namespace BIOSTag { inline constexpr EventTag BiosOpen{"bios_open"}, BiosClose{"bios_close"}; }
namespace GameOfferTag {
    // TechPassTag and SparkVaultTag have an Opened as well, each with another text. Write the
    // namespace with it: with two of them opened by using directives, the bare name is ambiguous.
    inline constexpr EventTag Available{"special_offer_available"}, Opened{"special_offer_opened"}, Ended{"special_offer_end"};
}
namespace TechPassTag { inline constexpr EventTag Opened{"season_pass_opened"}, UpgradeOpened{"season_pass_upgrade_opened"}; }
namespace SparkVaultTag { inline constexpr EventTag Opened{"spark_vault_opened"}, Full{"spark_vault_full"}; }
namespace ItemsShopTag { inline constexpr EventTag Open{"item_shop_open"}, BuyItem{"received_in_shop"}, RefreshItems{"shop_update"}; }
namespace DarkMarketTag { inline constexpr EventTag Open{"black_market_open"}, PcSell{"black_market_pc_sale"}; }
namespace PictureTag { inline constexpr EventTag AvatarChange{"avatar_changed"}; }
namespace NPCTasksTag { inline constexpr EventTag QuestCompleted{"city_quest_completed"}; }
// clang-format on

}
