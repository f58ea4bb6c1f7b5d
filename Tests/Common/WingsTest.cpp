#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {

/// Each wing may use those before it, and the components of all.
const std::vector<std::string> order{
    "Common", "Backend", "Realtime", "Promotion", "Economy", "Table", "Online", "Chat", "Profile", "Friends", "Progress", "Bots", "Shell"};

/// What the design asks for in spite of the order.
const std::map<std::string, std::set<std::string>> exceptions{
    // Every upload holds the whole profile, and a login restores it.
    {"Backend",
        {"Economy/ShopFeature/ZarinpalShop.h", "Profile/NameFeature/NameService.h", "Progress/AchievementFeature/AchievementService.h",
            "Progress/StatisticFeature/StatisticsService.h",
            // The boards show avatars, and the stand-in for a login names the player at the room server.
            "Economy/Catalogues/Catalogue.h", "Realtime/VelloranMirror/VelloranMirror.h"}},
    {"Realtime", {"Economy/CosmeticCardsFeature/CosmeticCardsService.h"}},
    // Videos are offered for what they advance.
    {"Promotion", {"Progress/DailyChallengesFeature/DailyChallenges.h", "Progress/LootboxFeature/LootBoxService.h"}},
    // Achievements unlock items, and a match has its price.
    {"Economy", {"Progress/AchievementFeature/AchievementService.h", "Table/PlayersFeature/Seats.h"}},
    // The result of a match shows the rating, counts, and can be told to the room.
    {"Table", {"Chat/PhotonChatFeature/PhotonChatService.h", "Progress/MMRFeature/RatedMatch.h", "Progress/StatisticFeature/Counters.h"}},
    {"Online", {"Chat/StickerFeature/Stickers.h", "Progress/TournamentFeature/TournamentService.h"}},
    // A row of the chat room opens everything about its sender.
    {"Chat",
        {"Friends/PlayfabFriendsFeature/FriendsService.h", "Friends/PlayfabGroupsFeature/Groups.h",
            "Friends/PlayfabGroupsFeature/GroupsMetaView.h", "Profile/BadgesFeature/BadgesService.h", "Profile/GiftsFeature/Gifts.h"}},
    {"Profile", {"Friends/PlayfabGroupsFeature/GroupsMetaView.h"}},
};

std::size_t PlaceOf(const std::string& wing)
{
    return static_cast<std::size_t>(std::ranges::find(order, wing) - order.begin());
}

/// The headers of wings above it that the files of this one include.
std::set<std::string> UsedFromAbove(const std::filesystem::path& wing)
{
    std::set<std::string> used;
    const std::string start = "#include \"Features/";
    for (const auto& file : std::filesystem::recursive_directory_iterator(wing)) {
        if (file.path().extension() != ".h" && file.path().extension() != ".cpp")
            continue;
        std::ifstream text(file.path());
        for (std::string line; std::getline(text, line);) {
            if (!line.starts_with(start) || line.ends_with("/Components.h\""))
                continue;
            const auto header = line.substr(start.size(), line.size() - start.size() - 1);
            if (header.find('/') != std::string::npos && PlaceOf(header.substr(0, header.find('/'))) > PlaceOf(wing.filename()))
                used.insert(header);
        }
    }
    return used;
}

TEST(Wings, StandOnEachOther)
{
    const auto features = std::filesystem::path(__FILE__).parent_path().parent_path().parent_path() / "Features";
    for (const auto& entry : std::filesystem::directory_iterator(features)) {
        if (!entry.is_directory())
            continue;
        const auto wing = entry.path().filename().string();
        ASSERT_LT(PlaceOf(wing), order.size()) << wing << " has no place in the order";
        EXPECT_EQ(UsedFromAbove(entry.path()), exceptions.contains(wing) ? exceptions.at(wing) : std::set<std::string>()) << wing;
    }
}

} // namespace
