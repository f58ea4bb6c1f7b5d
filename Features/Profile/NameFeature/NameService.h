#pragma once

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// What a name may be, what a new one costs, and the names of those who have none of their own.
class NameService : public SceneObject, public Singleton<NameService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// The first of `CanNotBeIncludedInNames` that the name holds; empty if it holds none.
    static QString BadCharacterIn(const QString& name);
    /// The place in `Prices` after so many renames.
    int PriceIndex(int renameTimes) const { return std::clamp(renameTimes, 0, static_cast<int>(Prices.size()) - 1); }
    /// The player has the name that a new installation makes up.
    static bool IsGuest();
    static QString NewGuestName();
    /// The player's statistics. `RenameTimes` in them decides the price.
    static Task<BackendStatisticService::Statistics, QString> LoadStatistics();
    /// Marks the present name as paid for, until PlayFab accepts or refuses it.
    static void AwaitPlayFabsConfirmation() { Preferences::Set(UnconfirmedRenameKey, 1); }
    static bool HasRightLengthOrSayWhy(const QString& name);

    /// They separate the fields of records that hold names, those of groups too.
    static inline const QStringList CanNotBeIncludedInNames{"|", ",", "/", "%", "┼", "æ", "*", "^", "_", "-", "ô", "§", "║", ":"};
    /// As the back end takes them.
    static constexpr int ShortestName = 3;
    static constexpr int LongestName = 25;

    /// The statistic that counts paid renames.
    static constexpr auto RenameTimes = "RenameTimes";
    /// The preference that says that the present name is paid for, and PlayFab has yet to take it.
    static constexpr auto UnconfirmedRenameKey = "RenamePaid";
    /// The preference that says that it was refused. The next one costs nothing.
    static constexpr auto FreeRenameKey = "RenameOwed";

    /// What the player's first, second, third… own name costs, in gems. The last price holds for all later ones.
    QList<int> Prices{0, 10, 20, 50};

    // For the computer, when it is presented as a person.

    QStringList BotNames{"رضا", "علی", "محمد", "حسین", "امیر", "مهدی", "سعید", "بهرام", "کامران", "فرهاد", "داریوش", "آرش", "سینا", "پویا",
        "نیما", "حمید", "مجید", "بابک", "Amir", "Reza", "Omid", "Kian", "Navid", "Yousef", "جواد", "مسعود", "شهاب", "کیوان", "بهنام",
        "احسان", "میلاد", "سهراب", "یاسر", "پیمان", "Arman", "Saman", "Farid", "Hamed", "Milad", "Ashkan"};
    QStringList FemaleBotNames{"مریم", "زهرا", "سارا", "نرگس", "شیرین", "لیلا", "مینا", "الهام", "نسرین", "پریسا", "مهسا", "نازنین", "رویا",
        "سمیرا", "آیدا", "گلنار", "هدیه", "ترانه", "Sara", "Nazanin", "Mina", "Parisa", "Layla", "Shirin", "فاطمه", "بهاره", "نگار",
        "یاسمن", "ستاره", "مهتاب", "شبنم", "آزاده", "فرشته", "سحر", "Negar", "Yasmin", "Roya", "Darya", "Setareh", "Hana"};
};
