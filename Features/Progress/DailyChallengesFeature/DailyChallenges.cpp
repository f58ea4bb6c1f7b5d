/*
 * Describes the daily challenges, draws them at random, and tells whether one is still open. The
 * order of `DailyChallengeMode` holds this together: a mode's number is its index in the stored
 * names and, after a shift for the later modes, in the texts. A drawn challenge goes into `core`,
 * a reaction to that component stores its name, and `StoredChallenge` turns the name back into a
 * mode.
 */
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

static constexpr std::pair<const char*, const char*> challengeTexts[] = {
    {"یک بازی آنلاین توربو را ببر!", "Win a turbo match."},
    {"یک بازی آنلاین تک دست را ببر!", "Win a quick match."},
    {"یک بازی آفلاین را ببر!", "Win an offline match."},
    {"در یک بازی آنلاین %1، دو عدد سور بزن!", "Make two sweeps in one %1 match!"},
    {"در یک بازی آنلاین %1، 10 لو و 2 لو را ببر!", "Win the ten of diamonds and the two of clubs in one %1 match!"},
    {"در یک بازی آنلاین %1، هر چهار سرباز را ببر!", "Win all Jacks in one %1 match!"},
    {"در یک بازی آنلاین %1، هر چهار آس را ببر!", "Win all Aces in one %1 match!"},
    {"در یک بازی آنلاین %1، حریف را هفت خاج کن!", "Win 7 clubs or more in one %1 match!"},
    {"در یک بازی آنلاین %1 یا آفلاین، 4 کارت را با یک کارت دیگر ببر", "Win 4 cards with one card in a %1 or offline match!"},
    {"در یک بازی آنلاین %1 یا آفلاین، 6 کارت را با یک سرباز ببر", "Win 6 cards with one Jack in a %1 or offline match!"},
    {"در یک بازی آنلاین %1 یا آفلاین، یک سرباز را با یک سرباز دیگر ببر", "Win a Jack with another Jack in a %1 or offline match!"},
    {"سطح خود را یک مرتبه افزایش بده", "Gain a level"},
    {"یک بازی غیر از لیگ را در حالی که حریف کمتر از 5 امتیاز دارد، ببر!", "Win an unranked match with your opponent below 6 points"},
    {"یک بازی غیر از لیگ را بدون 7 خاج ببر!", "Win an unranked match with fewer than 7 clubs"},
    {"یک بازی غیر از لیگ را با حریف مساوی کن!", "Draw an unranked match"},
};
// Most challenges for turbo matches share a text template with a challenge for quick matches.
static constexpr auto firstTurboMode = DailyChallengeMode::TwoSoorsInOneOnlineTurbo;
// The turbo modes start at 11 and their quick counterparts at 3, so the shift is 8.
static constexpr int stepsFromQuickToTurbo
    = static_cast<int>(firstTurboMode) - static_cast<int>(DailyChallengeMode::TwoSoorsInOneOnlineQuickMatch);
// 15 texts and 8 shared ones cover the 23 names. A name added without a text, or a text without a
// name, doesn't compile.
static_assert(std::size(challengeTexts) + stepsFromQuickToTurbo == DailyChallengeModeNames.size());

Words DailyChallenges::TextOf(DailyChallengeMode mode)
{
    // This is also true for the four modes from `Grab1Level` on. They need the same shift, and
    // their texts contain no %1, so the word for turbo doesn't appear in them.
    const auto isTurbo = mode >= firstTurboMode;
    const auto modeIndex = static_cast<int>(mode);
    // For example, `Win4JacksInOneOnlineTurbo` is 13 and uses text 5, the one for
    // `Win4JacksInOneOnlineQuickMatch`.
    const auto sharedTextIndex = isTurbo ? modeIndex - stepsFromQuickToTurbo : modeIndex;
    const auto [persian, english] = challengeTexts[sharedTextIndex];
    const auto persianText = QString(persian).replace("%1", isTurbo ? "توربو" : "تک دست");
    const auto englishText = QString(english).replace("%1", isTurbo ? "turbo" : "quick");
    return {persianText, englishText, englishText};
}

std::optional<DailyChallengeMode> DailyChallenges::StoredChallenge()
{
    const auto& names = DailyChallengeModeNames;
    // The text is a name and a day, such as "Grab1Level_14". No name contains an underscore, so
    // the first part is the whole name. An empty text still gives one empty part, which matches no
    // name.
    const auto nameAndDay = Preferences::Text(PrefsKeys::GetCurrentDailyChallengeKey).split('_');
    const auto found = std::ranges::find(names, nameAndDay.first());
    if (found == names.end())
        return {};
    return static_cast<DailyChallengeMode>(found - names.begin());
}

void DailyChallenges::DrawNewChallenge()
{
    constexpr auto lastMode = static_cast<int>(DailyChallengeModeNames.size()) - 1;
    // Read from the preferences, so that the last challenge isn't repeated even after a restart.
    const auto previous = StoredChallenge();
    DailyChallengeMode drawn;
    // If nothing valid is stored, `previous` is empty and equals no mode, so the first draw
    // stands.
    do {
        drawn = static_cast<DailyChallengeMode>(Random::Int(0, lastMode));
    } while (drawn == previous);
    core.Replace<CurrentDailyChallengeMode>(drawn);
}

bool DailyChallenges::HasOpenChallenge()
{
    const auto completed = ValueOf<CurrentDailyChallengeStep>();
    // The component stays after a completion, so the count decides. With a cap of 3, a challenge
    // is open at 0, 1 and 2 completions, but not at 3.
    return core.Has<CurrentDailyChallengeMode>() && completed < ValueOf<CurrentDailyChallengeCap>();
}
