#pragma once

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// Rules for players' names, rename prices, and names for guests and computer opponents.
class NameService : public SceneObject, public Singleton<NameService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Returns the first character of `CanNotBeIncludedInNames` that the name contains, or an empty string.
    static QString BadCharacterIn(const QString& name);
    /// Returns the index of the next rename's price in `Prices`. `renameTimes` is the value of the `RenameTimes` statistic.
    int PriceIndex(int renameTimes) const { return std::clamp(renameTimes, 0, static_cast<int>(Prices.size()) - 1); }
    /// Returns whether the player has a guest name (see `NewGuestName`) or no name.
    static bool IsGuest();
    static QString NewGuestName();
    /// Loads the player's statistics. They include `RenameTimes`, which determines the price of a new name.
    static Task<BackendStatisticService::Statistics, QString> LoadStatistics();
    /// Records that a new name is waiting for PlayFab's confirmation. If PlayFab rejects the name, the next rename is free.
    static void AwaitPlayFabsConfirmation() { Preferences::Set(UnconfirmedRenameKey, 1); }
    static bool HasRightLengthOrSayWhy(const QString& name);

    /// Characters that names can't contain. Many of them are separators in records with the names of players or groups.
    static inline const QStringList CanNotBeIncludedInNames{"|", ",", "/", "%", "┼", "æ", "*", "^", "_", "-", "ô", "§", "║", ":"};
    /// PlayFab's limits on the length of a name.
    static constexpr int ShortestName = 3;
    static constexpr int LongestName = 25;

    /// The statistic that determines the price of the next name (see `PriceIndex`).
    static constexpr auto RenameTimes = "RenameTimes";
    /// The preference set by `AwaitPlayFabsConfirmation`, and deleted when PlayFab accepts or rejects the name.
    static constexpr auto UnconfirmedRenameKey = "RenamePaid";
    /// The preference that makes the next rename free, because PlayFab has rejected the player's name.
    static constexpr auto FreeRenameKey = "RenameOwed";

    /// The prices in gems for the first, second, third and fourth name that the player chooses. The last price also applies to all later
    /// names.
    QList<int> Prices{0, 10, 20, 50};

    // Names for the computer when it pretends to be a person

    QStringList BotNames{"رضا", "علی", "محمد", "حسین", "امیر", "مهدی", "سعید", "بهرام", "کامران", "فرهاد", "داریوش", "آرش", "سینا", "پویا",
        "نیما", "حمید", "مجید", "بابک", "Amir", "Reza", "Omid", "Kian", "Navid", "Yousef", "جواد", "مسعود", "شهاب", "کیوان", "بهنام",
        "احسان", "میلاد", "سهراب", "یاسر", "پیمان", "Arman", "Saman", "Farid", "Hamed", "Milad", "Ashkan"};
    QStringList FemaleBotNames{"مریم", "زهرا", "سارا", "نرگس", "شیرین", "لیلا", "مینا", "الهام", "نسرین", "پریسا", "مهسا", "نازنین", "رویا",
        "سمیرا", "آیدا", "گلنار", "هدیه", "ترانه", "Sara", "Nazanin", "Mina", "Parisa", "Layla", "Shirin", "فاطمه", "بهاره", "نگار",
        "یاسمن", "ستاره", "مهتاب", "شبنم", "آزاده", "فرشته", "سحر", "Negar", "Yasmin", "Roya", "Darya", "Setareh", "Hana"};
};
