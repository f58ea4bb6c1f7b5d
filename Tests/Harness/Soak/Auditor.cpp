/*
 * Audits a running game and reports to a journal whatever its bookkeeping can't explain. Listeners
 * note the amount of each coin or gem request, and the check in each frame compares the change of
 * a balance with the requests that have finished since. Balances, experience and possessions are
 * remembered across calls of `OnStart`, so a loss during a restart is noticed too.
 * `CheckPossessions` does nothing until `CheckFrame` has seen an account after a start. Growth is
 * measured from the first sizes seen after a start.
 */
#include "Tests/Harness/Soak/Auditor.h"

#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"

#include <malloc.h>

namespace {

// In seconds. The failure message in `CheckFrame` repeats this number as text, so change both
// together.
constexpr float longestOverlay = 40;

// Some growth is normal: the content of a window is created when it is first shown, and chats fill up to their limits.
constexpr int mostNewComponents = 300;
constexpr int mostNewEntities = 2000;
constexpr int mostNewObjects = 60'000;
constexpr int mostNewMegabytes = 250;

/// Returns the size of the used heap memory. Returns 0 with AddressSanitizer, which has its own heap.
qint64 MegabytesInUse()
{
    // `uordblks` leaves out the blocks that malloc maps separately, so `hblkhd` is added. The
    // shift turns bytes into whole megabytes, rounded down.
    const auto heap = mallinfo2();
    return static_cast<qint64>((heap.uordblks + heap.hblkhd) >> 20);
}

} // namespace

Auditor::Auditor(Journal& journal) : _journal(journal)
{
    // The amount is stored when the request appears, because `CheckBalance` needs it after the
    // entity is gone. Positive amounts are grants, negative ones are spending.
    _listeners = {
        core.Listen<Added<IncreaseCredit>>(
            [this](CoreEntity request) { _coins.Requests[request.GetId()] = request.Get<IncreaseCredit>().value; }),
        core.Listen<Added<IncreaseGem>>([this](CoreEntity request) { _gems.Requests[request.GetId()] = request.Get<IncreaseGem>().value; }),
    };
}

// Unfinished requests are counted and dropped. Otherwise, the next `CheckBalance` could take them
// for finished ones and expect their amounts in the balance.
void Auditor::OnStart()
{
    _overlaySeconds = 0;
    _isFirstFrame = true;
    _firstSizes.clear();
    for (auto* account : {&_coins, &_gems})
        _journal.Counts["requests cut off by a kill"] += static_cast<int>(std::exchange(account->Requests, {}).size());
}

void Auditor::CheckFrame(float seconds)
{
    _overlaySeconds = core.Is<GlobalLoading>() ? _overlaySeconds + seconds : 0;
    auto& longest = _journal.Counts["seconds of the longest overlay"];
    longest = std::max(longest, static_cast<int>(_overlaySeconds));
    // True only in the frame that crosses the limit, so a long overlay is reported once: 39.9 s
    // plus 0.2 s reports, the next frame doesn't.
    const auto isNowTooLong = _overlaySeconds > longestOverlay && _overlaySeconds - seconds <= longestOverlay;
    if (isNowTooLong)
        _journal.ReportFailure("the overlay has been up for 40 s");
    if (!core.Has<Credit>())
        return;
    // A boost can double a payment and end in the same frame.
    const auto mayBeDoubled = _isBoosted || core.Has<BoostedAccount>();
    // Must follow `mayBeDoubled`, which needs the value of the previous frame.
    _isBoosted = core.Has<BoostedAccount>();
    CheckBalance(_coins, core.Get<Credit>().Value, mayBeDoubled ? 2 : 1);
    CheckBalance(_gems, core.Get<Gem>().Value, 1);
    const auto experience = core.Get<Xp>().value;
    if (experience < _experience)
        _journal.ReportFailure(QString("experience fell from %1 to %2").arg(_experience).arg(experience));
    _experience = experience;
    _isFirstFrame = false;
}

void Auditor::CheckBalance(Account& account, int balance, int highestFactor)
{
    qint64 granted = 0, spent = 0;
    const auto isDone = [](const auto& request) { return !CoreEntity(request.first).IsAlive(); };
    for (const auto& request : account.Requests | std::views::filter(isDone))
        (request.second > 0 ? granted : spent) += std::abs(request.second);
    // Finished requests are removed after being summed, so each counts once. Those still alive
    // wait for a later frame.
    std::erase_if(account.Requests, isDone);
    // Without a known balance, the former one is derived from the requests, so the first check
    // always adds up.
    const auto before = std::exchange(account.Balance, balance).value_or(balance - granted + spent);
    if (balance == before && granted == spent)
        return;
    account.FormerBalances.insert(before);
    const auto change = QString("%1 go from %2 to %3 (+%4 -%5)").arg(account.Name).arg(before).arg(balance).arg(granted).arg(spent);
    _journal.Note(change);
    _journal.Counts[account.Name + QString(" granted")] += granted > 0;
    _journal.Counts[account.Name + QString(" spent")] += spent > 0;

    // With 100 before, 50 granted, 20 spent and a factor of 2, anything from 130 to 180 is
    // accepted.
    const auto lowest = before + granted - spent;
    const auto highest = before + highestFactor * granted - spent;
    if (balance < 0 && spent > 0)
        _journal.ReportFailure("overdrawn: " + change);
    // Below, this frame's requests are taken out before the search: if 500 was held earlier and 50
    // is granted now, 550 counts as a return to 500.
    if (balance >= lowest && balance <= highest)
        return;
    // After the first frame, a return to an earlier, higher balance is counted, but not reported as a failure.
    if (!_isFirstFrame && balance > lowest && account.FormerBalances.contains(balance - granted + spent))
        ++_journal.Counts[account.Name + QString(" given back by a login")];
    else
        _journal.ReportFailure("unaccounted for: " + change);
}

void Auditor::CheckPossessions()
{
    if (_isFirstFrame)
        return;
    std::set<std::pair<int, int>> owned;
    for (const auto item : core.All<Unlocked, CatalogueEntry>())
        owned.emplace(static_cast<int>(item.Get<CatalogueEntry>().Type), item.Get<CatalogueEntry>().Id);
    for (const auto& [kind, id] : _possessions)
        if (!owned.contains({kind, id}))
            _journal.ReportFailure(QString("item %1 of catalogue %2 is no longer owned").arg(id).arg(kind));
    // This is the net gain. An empty former set is skipped, so the first inventory doesn't count
    // as gained.
    if (!_possessions.empty() && owned.size() > _possessions.size())
        _journal.Counts["items gained"] += static_cast<int>(owned.size() - _possessions.size());
    _possessions = owned;
}

void Auditor::CheckGrowth(const QQuickWindow& window)
{
    // Entities reuse free slots, so a high slot means that many entities have existed at the same time. This also counts entities without
    // components.
    std::uint32_t highestSlot = 0;
    for (const auto& pools : {core.Pools(), game.Pools()}) {
        for (const auto* pool : pools) {
            CheckSize(QString::fromUtf8(pool->Name), std::ssize(pool->Holders), mostNewComponents);
            for (const auto holder : pool->Holders)
                highestSlot = std::max(highestSlot, holder.Slot);
        }
    }
    CheckSize("entities", highestSlot, mostNewEntities);
    CheckSize("objects", window.contentItem()->findChildren<QObject*>().size(), mostNewObjects);
    CheckSize("megabytes", MegabytesInUse(), mostNewMegabytes);
}

// The first size under a name becomes the baseline. Only a new record of growth can be reported:
// with a limit of 2000, growth of 2100 is reported, a later 2050 is not, and 2200 is again.
void Auditor::CheckSize(const QString& name, qint64 size, int mostGrowth)
{
    if (!_firstSizes.contains(name))
        _firstSizes[name] = size;
    const auto growth = static_cast<int>(size - _firstSizes[name]);
    if (growth <= Growth.value(name))
        return;
    Growth[name] = growth;
    if (growth > mostGrowth)
        _journal.ReportFailure(QString("%1 more of %2 than at the start").arg(growth).arg(name));
}
