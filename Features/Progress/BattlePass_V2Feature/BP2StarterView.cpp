#include "Features/Progress/BattlePass_V2Feature/BP2StarterView.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"

static constexpr auto playedBeforeKey = "passedFirstTimeForBp2StarterView";

/// Returns whether the event's introduction was already shown this season. Events return every year, so the date is checked too. If an
/// older version stored no date, the introduction is shown again.
static bool WasIntroduced(const QString& key)
{
    const auto date = Preferences::Text(key + "Date");
    return Preferences::Has(key) && !date.isEmpty() && BP2Store::IsOfThisSeason(date);
}

void BP2StarterView::Start()
{
    Listen<Added<MenuAnimationFinished>>(core, [this] {
        if (_hasMenuAppeared)
            return;
        _hasMenuAppeared = true;
        _introduction = IntroduceEvent();
    });
}

Routine BP2StarterView::IntroduceEvent()
{
    co_await Until(BP2Store::IsRestored);
    const auto isNewPlayer = !Preferences::Has(playedBeforeKey);
    Preferences::Set(playedBeforeKey, 1);
    if (isNewPlayer)
        co_return;
    co_await Until(Windows::IsMenuFree);
    const auto event = BP2Service::RunningEvent();
    const auto legacyKeySuffix = event == BP2Event::Christmas ? "2024" : "2025";
    const auto introducedKey = BP2Service::NameOf(event) + legacyKeySuffix;
    if (WasIntroduced(introducedKey))
        co_return;
    Preferences::Set(introducedKey, 1);
    Preferences::Set(introducedKey + "Date", VlDateTime::Now().ToNewString());
    Windows::Open("battle-pass-starter");
}
