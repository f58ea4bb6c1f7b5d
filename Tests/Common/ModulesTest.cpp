#include <gtest/gtest.h>

#include <QDirIterator>
#include <QFile>
#include <QMap>
#include <QRegularExpression>
#include <QSet>

namespace {

using Names = QSet<QString>;

/// The modules. Each may use the ones before it. All except those in `ground` may also use every `Components.h`.
const QStringList order{"Common", "Backend", "Realtime", "Promotion", "Economy", "Table", "Online", "Chat", "Profile", "Friends",
    "Progress", "Account", "Bots", "Shell"};

/// Modules that may not even use the `Components.h` files of modules listed after them.
const Names ground{"Common", "Backend"};

/// Headers that all modules except those in `ground` may use, because the buttons of many views call their functions.
const Names forEveryone{"Shell/Input/InputService.h", "Shell/TestTools/TestOperations.h"};

/// The exceptions: for each module, the files of modules listed after it that it uses.
const QMap<QString, Names> exceptions{
    {"Realtime", {"Economy/CosmeticCardsFeature/CosmeticCardsService.h"}},
    // A video can give a loot box or replace the daily challenge.
    {"Promotion", {"Progress/DailyChallengesFeature/DailyChallenges.h", "Progress/LootboxFeature/LootBoxService.h"}},
    // Achievements unlock items, matches pay prizes, and card faces and stickers are for sale.
    {"Economy",
        {"Progress/AchievementFeature/AchievementService.h", "Table/PlayersFeature/Seats.h", "Table/CardsFeature/CardFace.qml",
            "Chat/StickerFeature/StickerPicture.qml"}},
    // The score screen shows the rating, sweeps are counted in the statistics, and the result of a match can be shared in the chat room.
    {"Table",
        {"Chat/PhotonChatFeature/PhotonChatService.h", "Progress/MMRFeature/RatedMatch.h", "Progress/StatisticFeature/Counters.h",
            // The table shows the players' badges and divisions, and leaving it leads to the menu.
            "Profile/BadgesFeature/BadgeStrip.qml", "Progress/MMRFeature/DivisionBadge.qml", "Progress/MMRFeature/MyDivisionBadge.qml",
            "Shell/Menu/MainMenu.qml", "Shell/TipsFeature/GamePoints.qml", "Shell/TipsFeature/Tip.qml"}},
    {"Online",
        {"Chat/StickerFeature/Stickers.h", "Progress/TournamentFeature/TournamentService.h", "Friends/PlayfabGroupsFeature/MyTeam.qml",
            "Shell/TipsFeature/Tip.qml"}},
    // Tapping a message in the chat room opens the sender's profile, and administrators are removed from the friend list.
    {"Chat",
        {"Friends/PlayfabFriendsFeature/Friendships.h", "Friends/PlayfabFriendsFeature/FriendsService.h",
            "Friends/PlayfabFriendsFeature/PlayerIds.h", "Friends/PlayfabGroupsFeature/Groups.h",
            "Friends/PlayfabGroupsFeature/GroupsMetaView.h", "Profile/BadgesFeature/BadgesService.h", "Profile/GiftsFeature/Gifts.h",
            // The chat bot's games have a leaderboard.
            "Progress/PlayfabLeaderboardFeature/LeaderboardList.qml", "Progress/PlayfabLeaderboardFeature/LeaderboardView.h"}},
    // A profile shows the player's group, level and league.
    {"Profile",
        {"Friends/PlayfabGroupsFeature/GroupsMetaView.h", "Friends/PlayfabFriendsFeature/FriendButton.qml",
            "Friends/PlayfabFriendsFeature/FriendsService.h", "Progress/ExperienceFeature/ExperienceBar.qml",
            "Progress/MMRFeature/LeagueBar.qml", "Progress/MMRFeature/MyDivisionBadge.qml"}},
};

/// Returns the contents of the source files in `Features/`, keyed by their paths in that folder.
const QMap<QString, QString>& Files()
{
    static const auto all = [] {
        const auto features = QString(__FILE__).section('/', 0, -4) + "/Features/";
        QMap<QString, QString> files;
        for (QDirIterator file(features, {"*.h", "*.cpp", "*.qml"}, QDir::Files, QDirIterator::Subdirectories); file.hasNext();) {
            QFile text(file.next());
            if (text.open(QFile::ReadOnly))
                files[text.fileName().mid(features.size())] = text.readAll();
        }
        return files;
    }();
    return all;
}

QStringList Captured(const QString& text, const QRegularExpression& pattern)
{
    QStringList found;
    for (const auto& match : pattern.globalMatch(text))
        found << match.captured(1);
    return found;
}

/// Returns the paths of the files in `Features/` that define QML types, keyed by type name.
const QMap<QString, QString>& HomesOfTypes()
{
    static const QRegularExpression type(R"(class (\w+) : public [^{]*\{\s*Q_OBJECT\s+QML_ELEMENT)");
    static const auto all = [] {
        QMap<QString, QString> homes;
        for (const auto& [path, text] : Files().asKeyValueRange()) {
            if (path.endsWith(".qml"))
                homes[path.section('/', -1).chopped(4)] = path;
            for (const auto& name : Captured(text, type))
                homes[name] = path;
        }
        return homes;
    }();
    return all;
}

QStringList UsedBy(const QString& path, QString text)
{
    static const QRegularExpression include(R"re(#include "Features/(\w+/[^"]*)")re"), noise(R"(//[^\n]*|"[^"\n]*")"),
        ownType(R"(component (\w+):)"), type(R"((?<![.\w])([A-Z]\w+))");
    if (!path.endsWith(".qml"))
        return Captured(text, include);
    text.remove(noise);
    const auto own = Captured(text, ownType);
    QStringList used;
    for (const auto& name : Captured(text, type))
        if (HomesOfTypes().contains(name) && !own.contains(name))
            used << HomesOfTypes()[name];
    return used;
}

std::string Lines(const Names& names)
{
    QStringList lines(names.begin(), names.end());
    lines.sort();
    return lines.join('\n').toStdString();
}

TEST(Modules, UseOnlyModulesListedBeforeThem)
{
    QMap<QString, Names> fromAbove;
    for (const auto& [path, text] : Files().asKeyValueRange()) {
        const auto module = path.section('/', 0, 0);
        if (module == path)
            continue;
        ASSERT_TRUE(order.contains(module)) << module.toStdString() << " has no place in the order";
        const auto isFree = [&](const QString& used) {
            return !ground.contains(module) && (used.endsWith("/Components.h") || forEveryone.contains(used));
        };
        for (const auto& used : UsedBy(path, text))
            if (order.indexOf(used.section('/', 0, 0)) > order.indexOf(module) && !isFree(used))
                fromAbove[module] << used;
    }
    for (const auto& module : order)
        EXPECT_EQ(Lines(fromAbove[module]), Lines(exceptions[module])) << module.toStdString();
}

} // namespace
