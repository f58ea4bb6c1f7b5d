#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <algorithm>

static const QStringList robotNames{"ربات باهوش", "ربات ریسک پذیر", "ربات معمولی", "ربات تکامل یافته", "ربات خنگ", "ربات قدیمی",
    "ربات غمگین", "ربات پای چپ", "ربات کریم", "ربات پاره", "ربات قوی", "ربات ضعیف", "ربات بیسوات", "ربات خارجی", "ربات آزمایشگاهی",
    "ربات ایرانی", "ربات ناشناخته", "ربات آشنا"};

static bool HappensByChance(int chancesOf101)
{
    return Random::Int(0, 100) < chancesOf101;
}

static CatalogueItem DrawItem(ItemKind kind)
{
    return Random::Pick(Catalogue::Items(kind));
}

/// Returns a random item for the current festival, if it is one of `festivals` and has items of this kind. Otherwise returns any random
/// item of this kind.
static CatalogueItem DrawFestiveItem(ItemKind kind, std::initializer_list<FestivalMode> festivals)
{
    const auto* current = core.Find<CurrentFestival>();
    const auto isOneOfTheseFestivals = current && std::ranges::count(festivals, current->Mode) > 0;
    if (!isOneOfTheseFestivals)
        return DrawItem(kind);
    auto festiveItems = Catalogue::Items(kind);
    std::erase_if(festiveItems, [&](const auto& item) { return item.FestivalObjectMode != current->Mode; });
    return festiveItems.empty() ? DrawItem(kind) : Random::Pick(festiveItems);
}

static CatalogueItem DrawPersonsAvatar()
{
    if (HappensByChance(80))
        return DrawFestiveItem(ItemKind::Avatar, {FestivalMode::Summer, FestivalMode::Valentine, FestivalMode::Holloween});
    auto defaultAvatars = Catalogue::Items(ItemKind::Avatar);
    std::erase_if(defaultAvatars, [](const auto& avatar) { return !avatar.Default; });
    return Random::Pick(defaultAvatars);
}

static int DrawPersonsCardBack()
{
    if (HappensByChance(80))
        return Random::Int(0, 1);
    return DrawFestiveItem(ItemKind::CardBack, {FestivalMode::Christmas, FestivalMode::Yalda, FestivalMode::Nowruz}).Id;
}

static QString DrawPersonsName(AvatarType avatar)
{
    const auto isGuest = Random::Int(0, 99) >= 70;
    if (isGuest)
        return AccountNames::GuestPrefix + QString::number(Random::Int(0, 99999));
    const auto& names = NameService::instance();
    return Random::Pick(avatar == AvatarType::Man ? names.BotNames : names.FemaleBotNames);
}

/// Sets the opponent's public data, and removes the group name of the last opponent.
static void SetOpponent(Opponent::Identity identity)
{
    const auto levels = core.All<Level>();
    identity.Level = QString::number(levels.empty() ? 0 : levels.front().Get<Level>().value);
    identity.BackendId = "sample playfab id";
    core.Holder<OpponentMetaData>().Remove<OpponentTeamName>();
    core.Replace<OpponentMetaData>(identity.Write());
}

static void CreateOpponentMetaDataInitializeSystem()
{
    core.Replace<OpponentMetaData>(VelloranMirror::DefaultIdentity);
}

static void CreateOpponentMetaDataWithOfflineMatchSystem()
{
    Opponent::Identity robot;
    robot.Avatar = DrawItem(ItemKind::Avatar).Id;
    robot.CardBack = DrawItem(ItemKind::CardBack).Id;
    robot.Title = DrawItem(ItemKind::Title).Id;
    robot.Name = Random::Pick(robotNames);
    robot.League = Leagues::BotLeague;
    SetOpponent(robot);
}

/// Makes the computer look like a human with about the same level and league as the player, because it replaces a real opponent.
static void CreateOpponentMetaDataWithOnlineBotMatchSystem()
{
    const auto* rating = core.Find<MMRS5>();
    const auto* league = core.Find<MyRankMode>();
    const auto mode = league ? league->Mode : RankMode::Bronze;
    const auto isAllStar = mode == RankMode::AllStars;
    const auto avatar = DrawPersonsAvatar();

    Opponent::Identity person;
    person.Avatar = avatar.Id;
    person.CardBack = DrawPersonsCardBack();
    const auto defaultTitle = MyTitle().Index;
    person.Title = HappensByChance(90) ? defaultTitle : DrawItem(ItemKind::Title).Id;
    person.Name = DrawPersonsName(avatar.MyType);
    // The players in the AllStars league know each other, so an unknown one wouldn't be convincing. The computer appears as a Diamond
    // player instead.
    person.League = Leagues::NameOf(isAllStar ? RankMode::Diamond : mode);
    person.Rating = rating ? rating->value : 0;
    const auto isRatingTooHighForDiamond = isAllStar && person.Rating > 2500;
    if (isRatingTooHighForDiamond)
        person.Rating = Random::Int(2000, 2499);
    person.Division = Random::Int(1, 5);
    SetOpponent(person);
}

static bool IsOfflineTable(CoreEntity)
{
    return GameModes::CurrentMode() == GameMode::OfflineMatch;
}

/// Gives the computer a name and an appearance. Offline, the computer has a robot's name. Online, it appears as a person.
struct OpponentMetaDataFeature : Feature {
    OpponentMetaDataFeature() : Feature("OpponentMetaDataFeature")
    {
        AtStart<CreateOpponentMetaDataInitializeSystem>();
        React<Added<CurrentTable>, CreateOpponentMetaDataWithOfflineMatchSystem>(IsOfflineTable);
        React<Added<OnlineMatchVsBot>, CreateOpponentMetaDataWithOnlineBotMatchSystem>();
    }
};

static const AllFeature::Registration<OpponentMetaDataFeature> registration;
