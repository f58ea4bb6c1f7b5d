/*
 * Decides whether a sender's command may run, first from the local administrator list and then
 * from the sender's user data. One `ModeratorCheck` per lookup holds back further commands of that
 * sender, counts towards the limit, and afterwards marks an impostor until it is destroyed.
 */
#include "Features/Chat/ModeratorFeature/ModeratorCheck.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

/// The maximum number of `ModeratorCheck` components. When it is reached, moderator commands that need a new check are ignored. This
/// limits how many back end requests other players can cause.
static constexpr std::size_t maxChecks = 10;
static constexpr float secondsIgnored = 60;
static constexpr int maxAttempts = 6;
static constexpr float secondsBetweenAttempts = 10;

static bool IsAdministrator(const QString& id)
{
    const auto* list = core.Find<ModeratorsList>();
    return list && list->ModeratorsPlayfabIds.contains(id);
}

static bool IsBeingChecked(const QString& sender)
{
    return std::ranges::any_of(core.All<ModeratorCheck>(),
        [&](CoreEntity check) { return check.Get<ModeratorCheck>().SenderId == sender && !check.Get<ModeratorCheck>().IsImpostor; });
}

// The parameters are taken by value because the coroutine uses them after it has been suspended,
// when a caller's references might be gone.
Routine RunIfModerator(QString sender, std::function<void()> action)
{
    if (IsAdministrator(sender))
        co_return action();
    if (IsBeingChecked(sender))
        co_await Until([sender] { return !IsBeingChecked(sender); });
    // Must be read after the wait above. A check of this sender that still exists is then an
    // impostor's mark.
    const auto checks = core.All<ModeratorCheck>();
    const auto isOfSender = [&](CoreEntity check) { return check.Get<ModeratorCheck>().SenderId == sender; };
    const auto isIgnoredAsImpostor = std::ranges::any_of(checks, isOfSender);
    const auto areTooManyChecked = checks.size() >= maxChecks;
    if (isIgnoredAsImpostor || areTooManyChecked)
        co_return;
    const auto check = core.Create<ModeratorCheck>(sender);
    auto idOnBackend = sender;
    Answer<OtherPlayers::Data, QString> data;
    for (int attempt = 0; !data && attempt < maxAttempts; ++attempt) {
        if (attempt > 0)
            co_await Seconds(secondsBetweenAttempts);
        co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), idOnBackend);
        data = co_await OtherPlayers::AskForUserData(idOnBackend);
    }
    // No answer makes both values false: the action doesn't run, but the sender isn't ignored
    // either.
    const auto isModerator = data && (data->contains("ChatModerator") || IsAdministrator(idOnBackend));
    const auto isImpostor = data && !isModerator;
    if (isModerator)
        action();
    if (isImpostor) {
        // Marking before the pause releases the waiting commands, which then find the mark and
        // stop.
        check.Replace<ModeratorCheck>(ModeratorCheck{.SenderId = sender, .IsImpostor = true});
        co_await Seconds(secondsIgnored);
    }
    // An approval isn't remembered, so a moderator's next command causes a new lookup.
    check.Destroy();
}
