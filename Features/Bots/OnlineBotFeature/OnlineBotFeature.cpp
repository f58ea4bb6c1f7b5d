#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"

/// Returns a random time to wait for an opponent, in seconds, which `DrawDelay` may then reduce. The time is usually shorter at busy
/// hours, when human opponents are also found sooner.
static float DrawHumanlikeDelay(int hour)
{
    struct PartOfDay {
        int EndHour;
        float LongestDelay;
    };
    static constexpr PartOfDay partsOfDay[] = {{6, 45.5f}, {10, 40.5f}, {14, 38.5f}, {18, 35.5f}, {22, 38.5f}};
    constexpr float shortestDelay = 30.5f;

    const auto isBetweenParts = hour == 6 || hour == 10 || hour == 14 || hour == 18;
    if (isBetweenParts)
        return Random::Float(35.5f, 45.5f);
    for (const auto& part : partsOfDay)
        if (hour < part.EndHour)
            return Random::Float(shortestDelay, part.LongestDelay);
    return Random::Float(shortestDelay, 40.5f);
}

static float DrawDelay()
{
    // Only Charbarg has matches between people, so the other games don't wait for a real opponent.
    if (GameModes::CurrentGame() != TypeOfGame::Charbarg)
        return Random::Float(3, 8);
    const auto divisor = GameController::instance().CurrentMarket == GameController::Markets::Google ? 1.f : 3.f;
    return DrawHumanlikeDelay(VlDateTime::Now().Hour) / divisor;
}

static bool IsAlone(CoreEntity search)
{
    return search.Has<SearchStep>() && search.Get<SearchStep>().IsAlone();
}

/// Chooses how long the player waits for an opponent, and starts the countdown (see `AddOnlineBotDelay`). Entering another room during the
/// same search doesn't restart the countdown.
static void CreateAddOnlineBotDelaySystem()
{
    if (core.Has<AddOnlineBotDelay>())
        return;
    const auto delay = DrawDelay();
    core.Replace<AddOnlineBotDelay>(delay).Replace<DecreasingTimerCore>(delay);
}

static void RemoveAddOnlineBotDelaySystem()
{
    core.Destroy<AddOnlineBotDelay>();
}

static void CreateOnlineMatchVsBotWithTimerSystem()
{
    const auto isStillAlone = IsAlone(core.Holder<OpponentWanted>());
    if (!isStillAlone)
        return;
    if (GameModes::IsFriendsTable())
        core.Create<FriendMatchFailedToStart>();
    else if (MatchmakingRules::MayMeetBot())
        core.Set<OnlineMatchVsBot>();
}

/// Selects the computer as the opponent if nobody joins in time and `MatchmakingRules::MayMeetBot` allows it. If a friend doesn't join in
/// time, the match fails to start.
struct OnlineBotFeature : Feature {
    OnlineBotFeature() : Feature("OnlineBotFeature")
    {
        React<Added<SearchStep>, CreateAddOnlineBotDelaySystem>(IsAlone);
        React<Removed<OpponentWanted>, RemoveAddOnlineBotDelaySystem>(Unfiltered{});
        React<Added<DecreasingTimerCore>, CreateOnlineMatchVsBotWithTimerSystem>(Expired<AddOnlineBotDelay>);
    }
};

static const AllFeature::Registration<OnlineBotFeature> registration;
