/*
 * Turns calendar days into battle pass events and quests, and holds the helpers that change the
 * event or the player's points. The running event is the `BP2` component in `core`, so most
 * functions read it there and keep no state of their own. Writing `BP2` or `BP2Progress` sets off
 * the feature's systems, which rebuild the season, convert points into levels and save.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/YearWindows.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace BP2Service {

// The position of each name must equal the value of its `BP2Event`, because `NameOf` and
// `EventNamed` convert between them by index.
static const QStringList eventNames{"None", "GOT", "Christmas", "Chinese", "Nowruz", "ChildrensWeek", "Summer", "Fall"};

static bool HasBattlePass(BP2Event event)
{
    return event != BP2Event::None && event != BP2Event::Fall;
}

std::vector<BP2Quest> QuestsOf(int day)
{
    using enum BP2QuestType;
    struct Task {
        BP2QuestType Type;
        int Cap;
        int Xp;
    };
    // Three quests for each of eight days. On the ninth day, the list starts again. Each day's quests are worth one level in total. No
    // quest requires sweeps, which are too rare in Cassino.
    static constexpr Task tasksByDay[][3] = {
        {{OnlinePlay, 2, 5}, {CollectCards, 40, 8}, {OnlineWin, 2, 12}},
        {{Point, 20, 6}, {AceCollect, 6, 7}, {MMRCollect, 40, 12}},
        {{JackCollect, 5, 6}, {D10_C2Collect, 1, 7}, {OnlineWin, 2, 12}},
        {{OnlinePlay, 3, 7}, {RoundCollectCards, 28, 8}, {XPCollect, 150, 10}},
        {{CollectCards, 60, 7}, {RoundPoint, 10, 8}, {WeeklyMMRCollect, 20, 10}},
        {{AceCollect, 4, 5}, {D10_C2Collect, 1, 10}, {OnlineWin, 2, 10}},
        {{Point, 30, 7}, {OnlineWin, 1, 8}, {MMRCollect, 30, 10}},
        {{OnlinePlay, 2, 5}, {JackCollect, 8, 8}, {LevelUp, 1, 12}},
    };
    // A negative day would be converted to a huge unsigned number by the modulo below and select
    // an arbitrary row.
    if (day < 0)
        return {};
    std::vector<BP2Quest> quests;
    for (const auto& task : tasksByDay[day % std::size(tasksByDay)]) {
        // The id is the quest's position in its row, 0 to 2. `BP2Store` uses it to find the
        // quest's stored count, so reordering a row assigns saved counts to other quests.
        const auto id = static_cast<int>(quests.size());
        quests.push_back({id, day, task.Type, task.Cap, task.Xp});
    }
    return quests;
}

QString NameOf(BP2Event event)
{
    return eventNames[static_cast<int>(event)];
}

QString NameOf(BP2UnlockType track)
{
    return track == BP2UnlockType::Premium ? "Premium" : "Free";
}

BP2Event EventNamed(const QString& name)
{
    // `indexOf` returns -1 for an unknown name, which becomes 0, the index of "None".
    return static_cast<BP2Event>(std::max<qsizetype>(0, eventNames.indexOf(name)));
}

BP2Event RunningEvent()
{
    return core.Has<BP2>() ? core.Get<BP2>().eventName : BP2Event::None;
}

int Today()
{
    // Needs a running event. If it began on day 355 and today is day 5, the difference is -350,
    // and adding 365 gives 15.
    const auto days = VlDateTime::Now().DayOfYear() - core.Get<BP2>().StartDay;
    const auto beganLastYear = days < 0;
    return beganLastYear ? days + 365 : days;
}

BP2 EventOn(int today, const QString& windows)
{
    BP2 lastListedEvent;
    for (const auto& [name, start, end] : YearWindows::OpenOn(today, windows)) {
        const auto event = EventNamed(name);
        if (HasBattlePass(event))
            lastListedEvent = {event, start, end};
    }
    return lastListedEvent;
}

void StartTestEvent(BP2Event event, int days)
{
    const auto today = VlDateTime::Now().DayOfYear();
    if (GameController::instance().IsDebugMode && HasBattlePass(event))
        core.Replace<BP2>(event, today, today + days);
}

BP2UnlockType PassHeld()
{
    return ValueOf<BP2Type>(core.Holder<BP2>());
}

void AddExperience(int points)
{
    if (!core.Has<BP2Progress>())
        return;
    // Counts the points gained since the last game started, when the feature destroys this
    // component.
    core.Replace<BP2MatchExperience>(ValueOf<BP2MatchExperience>() + points);
    // May exceed `LevelCap`: 20 points plus 12 are stored as 32, and the level system then leaves
    // 7.
    core.Replace<BP2Progress>(Balances::ClampedSum(core.Get<BP2Progress>().value, points));
}

void ReportClick(const QString& prefix, const QString& value)
{
    AnalyticsService::LogEvent("BP_Clk", {{prefix + NameOf(RunningEvent()), value}});
}

} // namespace BP2Service
