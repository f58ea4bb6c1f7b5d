#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

Words DailyChallenges::TextOf(DailyChallengeMode mode)
{
    static constexpr std::pair<const char*, const char*> texts[] = {
        {"یک بازی آنلاین توربو را ببر!", "Win a turbo match."},
        {"یک بازی آنلاین تک دست را ببر!", "Win a quick match."},
        {"یک بازی آفلاین را ببر!", "Win an offline match."},
        {"در یک بازی آنلاین تک دست، دو عدد سور بزن!", "Make two sweeps in one quick match!"},
        {"در یک بازی آنلاین تک دست، 10 لو و 2 لو را ببر!", "win 10 of diamond and 2 of clubs in one quick match!"},
        {"در یک بازی آنلاین تک دست، هر چهار سرباز را ببر!", "win all jacks in one quick match!"},
        {"در یک بازی آنلاین تک دست، هر چهار آس را ببر!", "win all aces in one quick match!"},
        {"در یک بازی آنلاین تک دست، حریف را هفت خاج کن!", "win more than 7 clubs in one quick match!"},
        {"در یک بازی آنلاین تک دست یا آفلاین، 4 کارت را با یک کارت دیگر ببر", "win 4 cards with 1 drop in a quick or offline match!"},
        {"در یک بازی آنلاین تک دست یا آفلاین، 6 کارت را با یک سرباز ببر", "win 6 cards with 1 jack in a quick or offline match!"},
        {"در یک بازی آنلاین تک دست یا آفلاین، یک سرباز را با یک سرباز دیگر ببر",
            "win a jack with an other jack in a quick or offline match!"},
        {"در یک بازی آنلاین توربو، دو عدد سور بزن!", "Make two sweeps in one turbo match!"},
        {"در یک بازی آنلاین توربو، 10 لو و 2 لو را ببر!", "win 10 of diamond and 2 of clubs in one turbo match!"},
        {"در یک بازی آنلاین توربو، هر چهار سرباز را ببر!", "win all jacks in one turbo match!"},
        {"در یک بازی آنلاین توربو، هر چهار آس را ببر!", "win all aces in one turbo match!"},
        {"در یک بازی آنلاین توربو، حریف را هفت خاج کن!", "win more than 7 clubs in one turbo match!"},
        {"در یک بازی آنلاین توربو یا آفلاین، 4 کارت را با یک کارت دیگر ببر", "win 4 cards with 1 drop in a turbo or offline match!"},
        {"در یک بازی آنلاین توربو یا آفلاین، 6 کارت را با یک سرباز ببر", "win 6 cards with 1 jack in a turbo or offline match!"},
        {"در یک بازی آنلاین توربو یا آفلاین، یک سرباز را با یک سرباز دیگر ببر",
            "win a jack with an other jack in a turbo or offline match!"},
        {"سطح خود را یک مرتبه افزایش بده", "Get 1 Experience-Level"},
        {"یک بازی غیر از لیگ را در حالی که حریف کمتر از 5 امتیاز دارد، ببر!", "Win a none-ranked match while opponent has less than 5"},
        {"یک بازی غیر از لیگ را بدون 7 خاج ببر!", "Win a none-ranked match while having less than 7 clubs"},
        {"یک بازی غیر از لیگ را با حریف مساوی کن!", "Win a none-ranked match while have equal points as your opponent"},
    };
    static_assert(std::size(texts) == DailyChallengeModeNames.size());
    const auto place = static_cast<std::size_t>(mode);
    if (place >= std::size(texts))
        return {};
    const auto [persian, english] = texts[place];
    return {persian, english, english};
}

std::optional<DailyChallengeMode> DailyChallenges::Stored()
{
    const auto& names = DailyChallengeModeNames;
    const auto found = std::ranges::find(names, Preferences::Text(PrefsKeys::GetCurrentDailyChallengeKey).section('_', 0, 0));
    if (found == names.end())
        return {};
    return static_cast<DailyChallengeMode>(found - names.begin());
}

void DailyChallenges::DrawNew(std::optional<DailyChallengeMode> other)
{
    DailyChallengeMode drawn;
    do
        drawn = static_cast<DailyChallengeMode>(Random::Int(0, static_cast<int>(DailyChallengeModeNames.size()) - 1));
    while (drawn == other);
    core.Replace<CurrentDailyChallengeMode>(drawn);
}

bool DailyChallenges::IsOpen()
{
    const auto* done = core.Find<CurrentDailyChallengeStep>();
    const auto* allowed = core.Find<CurrentDailyChallengeCap>();
    return core.Has<CurrentDailyChallengeMode>() && done && allowed && done->Step < allowed->Step;
}
