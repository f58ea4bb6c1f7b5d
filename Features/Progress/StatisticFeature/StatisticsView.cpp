/*
 * Turns the statistics counters into two lists of rows for QML, one for results and one for won
 * cards. `Start` listens to the counters, and a change only marks the view as stale. The next
 * `Update` then rebuilds both lists, so many changes between two updates cost a single rebuild.
 */
#include "Features/Progress/StatisticFeature/StatisticsView.h"

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/StatisticFeature/Counters.h"

#include <cmath>

/// Returns the percentage of games won, rounded to one decimal place with ties to even.
template <class Number, class Won, class Played>
static QString WinPercentage()
{
    // The conversion comes before the division, because dividing integers would drop the fraction.
    // With no games played the share is 0, which avoids a division by zero. For example, 2 wins in
    // 3 games give "66.7 %", and 1 win in 16 games is 6.25, a tie that becomes "6.2 %".
    const auto played = static_cast<Number>(Counters::ValueOf<Played>());
    const double share = played == 0 ? 0 : static_cast<Number>(Counters::ValueOf<Won>()) / played * 100;
    return QString::number(std::nearbyint(share * 10) / 10) + " %";
}

// The English name doubles as the row's `id`, so rewording it also changes the `id`.
static QVariantMap ResultRow(const Words& name, const QString& online, const QString& offline)
{
    return {{"id", name.English}, {"name", name.ToVariant()}, {"online", online}, {"offline", offline}};
}

template <class Online, class Offline>
static QVariantMap ResultRow(const Words& name)
{
    return ResultRow(name, QString::number(Counters::ValueOf<Online>()), QString::number(Counters::ValueOf<Offline>()));
}

// Takes the `id` separately from the name, so the English text can change without affecting the
// picture's file name.
template <class Counter>
static QVariantMap CardRow(const QString& id, const Words& name)
{
    return {{"id", id}, {"name", name.ToVariant()}, {"count", QString::number(Counters::ValueOf<Counter>())}};
}

void StatisticsView::Start()
{
    // Must include every counter that a row shows. Otherwise, a change to that counter stays
    // invisible until one of the listed counters changes.
    Listen<Added<OnlineGamePlayed>, Added<OnlineGameWon>, Added<OnlineWinStreak>, Added<OnlineBestWinStreak>, Added<OnlineFlawlessRound>,
        Added<OnlineBestScoreDifference>, Added<OfflineGamePlayed>, Added<OfflineGameWon>, Added<OfflineWinStreak>,
        Added<OfflineBestWinStreak>, Added<OfflineFlawlessRound>, Added<OfflineBestScoreDifference>, Added<MiscStatisticAcesWon>,
        Added<MiscStatisticJacksWon>, Added<MiscStatisticNumberOfTotalWonClubsCard>, Added<MiscStatisticTenOfDiamondWon>,
        Added<MiscStatisticTwoOfClubsWon>, Added<MiscStatisticSoors>, Added<MiscStatisticSarbazSoors>>(core, [this] { _isStale = true; });
}

void StatisticsView::Update()
{
    if (!_isStale)
        return;
    _isStale = false;
    ShowResults();
    ShowCards();
}

void StatisticsView::ShowResults()
{
    // The online win rate is calculated in `double` and the offline one in `float`, so a share
    // very close to a tie can round differently in the two columns.
    _results.Show({
        ResultRow<OnlineGamePlayed, OfflineGamePlayed>({"بازی‌ها", "Games played", "المباريات"}),
        ResultRow<OnlineGameWon, OfflineGameWon>({"بردها", "Games won", "الانتصارات"}),
        ResultRow({"درصد برد", "Win rate", "نسبة الفوز"}, WinPercentage<double, OnlineGameWon, OnlineGamePlayed>(),
            WinPercentage<float, OfflineGameWon, OfflineGamePlayed>()),
        ResultRow<OnlineWinStreak, OfflineWinStreak>({"بردهای پیاپی", "Winning streak", "الفوز المتتالي"}),
        ResultRow<OnlineBestWinStreak, OfflineBestWinStreak>({"بیشترین برد پیاپی", "Best streak", "أطول سلسلة فوز"}),
        ResultRow<OnlineFlawlessRound, OfflineFlawlessRound>({"گیم‌های بی‌نقص", "Flawless sets", "مجموعات مثالية"}),
        ResultRow<OnlineBestScoreDifference, OfflineBestScoreDifference>({"بیشترین اختلاف", "Widest margin", "أكبر فارق"}),
    });
}

void StatisticsView::ShowCards()
{
    _cards.Show({
        CardRow<MiscStatisticAcesWon>("aces", {"آس", "Aces", "الآسات"}),
        CardRow<MiscStatisticJacksWon>("jacks", {"سرباز", "Jacks", "الشباب"}),
        CardRow<MiscStatisticNumberOfTotalWonClubsCard>("clubs", {"خاج", "Clubs", "السباتي"}),
        CardRow<MiscStatisticSoors>("sweeps", {"سور", "Sweeps", "البصرات"}),
        CardRow<MiscStatisticTenOfDiamondWon>("ten", {"ده خشت", "Ten of diamonds", "عشرة الديناري"}),
        CardRow<MiscStatisticTwoOfClubsWon>("two", {"دو خاج", "Two of clubs", "2 السباتي"}),
        CardRow<MiscStatisticSarbazSoors>("jack-sweeps", {"سور سرباز", "Jack sweeps", "بصرات الشاب"}),
    });
}
