#include "Features/Bots/OpponentMetaDataFeature/OpponentMetaDataFeature.h"

#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/CardBackFeature/CardBackService.h"
#include "Features/Economy/Catalogues/AvatarService.h"
#include "Features/Economy/Catalogues/TitleService.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Profile/TitleFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <algorithm>

static const AllFeature::Place<OpponentMetaDataFeature> place;

static const QStringList robots{"ربات باهوش", "ربات ریسک پذیر", "ربات معمولی", "ربات تکامل یافته", "ربات خنگ", "ربات قدیمی", "ربات غمگین",
    "ربات پای چپ", "ربات کریم", "ربات پاره", "ربات قوی", "ربات ضعیف", "ربات بیسوات", "ربات خارجی", "ربات آزمایشگاهی", "ربات ایرانی",
    "ربات ناشناخته", "ربات آشنا"};

/// Out of 101.
static bool HappensIn(int cases)
{
    return Random::Int(0, 100) < cases;
}

template <class View>
static View Draw(const std::vector<View>& views)
{
    return views.empty() ? View() : Random::Pick(views);
}

/// What belongs to the festival in force, if it is one of these and there is anything.
template <class View>
static std::vector<View> InSeason(const std::vector<View>& views, std::initializer_list<FestivalMode> festivals)
{
    const auto* current = core.Find<CurrentFestival>();
    if (!current || std::ranges::count(festivals, current->Mode) == 0)
        return views;
    auto festive = views;
    std::erase_if(festive, [&](const View& view) { return view.FestivalObjectMode != current->Mode; });
    return festive.empty() ? views : festive;
}

static AvatarView DrawPersonsAvatar()
{
    auto views = AvatarService::instance().AvatarViews;
    if (HappensIn(80))
        return Draw(InSeason(views, {FestivalMode::Summer, FestivalMode::Valentine, FestivalMode::Holloween}));
    std::erase_if(views, [](const AvatarView& view) { return !view.Default; });
    return Draw(views);
}

static int DrawPersonsCardBack()
{
    if (HappensIn(80))
        return Random::Int(0, 1);
    return Draw(InSeason(CardBackService::instance().CardBackViews, {FestivalMode::Christmas, FestivalMode::Yalda, FestivalMode::Nowruz}))
        .Id;
}

static QString DrawPersonsName(AvatarType avatar)
{
    if (Random::Int(0, 99) >= 70)
        return NameService::GuestPrefix + QString::number(Random::Int(0, 99999));
    const auto& names = NameService::instance();
    return Random::Pick(avatar == AvatarType::Man ? names.BotNames : names.FemaleBotNames);
}

/// The group of the last opponent goes too.
static void Introduce(Opponent::Identity identity)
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
    robot.Avatar = Draw(AvatarService::instance().AvatarViews).Id;
    robot.CardBack = Draw(CardBackService::instance().CardBackViews).Id;
    robot.Title = Draw(TitleService::instance().TitleViews).Id;
    robot.Name = Random::Pick(robots);
    robot.League = Leagues::OfBot;
    Introduce(robot);
}

/// Nobody else came, so the computer poses as a person much like the player.
static void CreateOpponentMetaDataWithOnlineBotMatchSystem()
{
    const auto* rating = core.Find<MMRS5>();
    const auto* league = core.Find<MyRankMode>();
    const auto mode = league ? league->Mode : RankMode::Bronze;
    const auto avatar = DrawPersonsAvatar();

    Opponent::Identity person;
    person.Avatar = avatar.Id;
    person.CardBack = DrawPersonsCardBack();
    person.Title = HappensIn(90) ? MyTitle().Index : Draw(TitleService::instance().TitleViews).Id;
    person.Name = DrawPersonsName(avatar.MyType);
    // The AllStars know each other, so nobody would believe in one more.
    person.League = Leagues::NameOf(mode == RankMode::AllStars ? RankMode::Diamond : mode);
    person.Rating = rating ? rating->value : 0;
    if (mode == RankMode::AllStars && person.Rating > 2500)
        person.Rating = Random::Int(2000, 2499);
    person.Division = Random::Int(1, 5);
    Introduce(person);
}

static bool IsOfflineTable(CoreEntity)
{
    return GameModes::CurrentMode() == GameMode::OfflineMatch;
}

OpponentMetaDataFeature::OpponentMetaDataFeature() : Feature("OpponentMetaDataFeature")
{
    AtStart<CreateOpponentMetaDataInitializeSystem>();
    React<Added<CurrentTable>, CreateOpponentMetaDataWithOfflineMatchSystem>(IsOfflineTable);
    React<Added<OnlineMatchVsBot>, CreateOpponentMetaDataWithOnlineBotMatchSystem>();
}
