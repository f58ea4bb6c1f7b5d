/*
 * Takes back coins and gems that were paid before the account was known, then pays again for the
 * achievements that the account lacks. Grants are noted in the preferences until the first
 * statistics arrive. TakeBackAdvanceSystem then lowers the balances and moves the notes to a
 * second key, which PayNewAchievementsSystem deletes once it has the user data. As the notes are
 * preferences, they outlast a restart between these steps.
 */
#include "Features/Progress/AchievementFeature/AchievementAdvance.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementRewards.h"
#include "Features/Progress/AchievementFeature/Components.h"

namespace {

constexpr auto accountKnownKey = "AchAccountKnown";
// Indices, each followed by "-".
constexpr auto advancedKey = "AchAdvanced";
constexpr auto takenBackKey = "AchTakenBack";

std::vector<AchievementUi> RowsIn(const char* key)
{
    std::vector<AchievementUi> rows;
    // Passes over the empty part after the last "-" and indices that Find doesn't know.
    for (const auto& index : Preferences::Text(key).split('-', Qt::SkipEmptyParts))
        if (const auto* row = AchievementService::Find(index.toInt()))
            rows.push_back(*row);
    return rows;
}

void NoteAdvanceSystem(CoreEntity grant)
{
    if (!Preferences::Has(accountKnownKey) && !grant.Is<NoReward>())
        Preferences::Set(advancedKey, Preferences::Text(advancedKey) + QString::number(grant.Get<GrantAchievment>().index) + '-');
}

/// Only what still lies above the account's balance is there to be taken.
template <class Balance>
void TakeBack(AchRewardType type, int ofAccount)
{
    int advance = 0;
    for (const auto& row : RowsIn(advancedKey))
        advance += row.RewardType == type ? row.RewardIndex : 0;
    const auto balance = core.Get<Balance>().Value;
    // For example, a balance of 1500 with an advance of 1000 falls to 500 if the account has 200,
    // and to 800 if it has 800. With 2000 in the account nothing changes, as this never raises a
    // balance.
    if (const auto left = std::max(ofAccount, balance - advance); left < balance)
        core.Replace<Balance>(left);
}

/// An account without balances is a new one: the advance stands.
void TakeBackAdvanceSystem()
{
    const auto login = BackendService::CurrentLogin();
    const auto account = login.Has<PlayerStatistics>() ? login.Get<PlayerStatistics>().value : QHash<QString, int>();
    if (Preferences::Has(advancedKey) && account.contains("Credit")) {
        TakeBack<Credit>(AchRewardType::Credit, account["Credit"]);
        TakeBack<Gem>(AchRewardType::Gem, account.value("Gem"));
        // Has to come before the deletion below, which would lose the list of what may be paid
        // again.
        Preferences::Set(takenBackKey, Preferences::Text(advancedKey));
    }
    Preferences::Delete(advancedKey);
    Preferences::Set(accountKnownKey, 1);
}

void PayNewAchievementsSystem()
{
    const auto* account = BackendService::CurrentLogin().Find<UserData>();
    if (!account)
        return;
    // Whole parts are compared, so a paid 12 doesn't hide a new 1. If the account has no such
    // entry, each noted row counts as unpaid.
    const auto paidBefore = account->value.value("Achievements").split('-');
    for (const auto& row : RowsIn(takenBackKey))
        if (!paidBefore.contains(QString::number(row.Index)))
            AchievementRewards::PayMoney(row);
    Preferences::Delete(takenBackKey);
}

} // namespace

AchievementAdvanceFeature::AchievementAdvanceFeature() : Feature("AchievementAdvanceFeature")
{
    React<Added<PlayerStatistics>, TakeBackAdvanceSystem>(Holding<PlayerStatistics, Backend>);
    React<Added<PlayerStatistics, UserData>, PayNewAchievementsSystem>();
    React<Added<GrantAchievment>, NoteAdvanceSystem>();
}
