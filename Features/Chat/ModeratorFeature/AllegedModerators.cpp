/*
 * Runs a command for administrators at once, and for other senders after a back end lookup. The
 * `ModeratorCheck` entities are the shared state: they make commands of one sender wait for each
 * other, limit the lookups, and remember a refusal for a while.
 */
#include "Features/Chat/ModeratorFeature/AllegedModerators.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

/// In `deafness` seconds the back end is asked about this many players at most, and about each of them once.
static constexpr std::size_t mostAskedAbout = 10;
static constexpr float deafness = 60;

static bool IsAdministrator(const QString& id)
{
    const auto* list = core.Find<ModeratorsList>();
    return list && list->ModeratorsPlayfabIds.contains(id);
}

// A refused sender no longer counts here, so waiting commands resume as soon as the answer is
// known.
static bool IsBeingAskedAbout(const QString& sender)
{
    return std::ranges::any_of(core.All<ModeratorCheck>(),
        [&](CoreEntity one) { return one.Get<ModeratorCheck>().Id == sender && !one.Get<ModeratorCheck>().IsNone; });
}

static bool MayBeAskedAbout(const QString& sender)
{
    const auto alleged = core.All<ModeratorCheck>();
    return alleged.size() < mostAskedAbout
        && std::ranges::none_of(alleged, [&](CoreEntity one) { return one.Get<ModeratorCheck>().Id == sender; });
}

Routine RunIfModerator(QString sender, std::function<void()> obey)
{
    if (IsAdministrator(sender))
        co_return obey();
    if (IsBeingAskedAbout(sender))
        co_await Until([sender] { return !IsBeingAskedAbout(sender); });
    if (!MayBeAskedAbout(sender))
        co_return;
    const auto alleged = core.Create<ModeratorCheck>(sender);
    // `sender` stays unchanged as the key of the check, while `id` is the one used for the back
    // end.
    auto id = sender;
    Answer<OtherPlayers::Data, QString> data;
    // Six tries with five pauses of 10 seconds between them. If no answer comes, the command is
    // dropped without refusing the sender, so their next command starts a new lookup.
    for (int tries = 0; !data && tries < 6; ++tries) {
        if (tries > 0)
            co_await Seconds(10);
        co_await PlayerIds::TurnInto(BackendService::CurrentBackend(), id);
        data = co_await OtherPlayers::AskForUserData(id);
    }
    if (data && !data->contains("ChatModerator") && !IsAdministrator(id)) {
        alleged.Replace<ModeratorCheck>(sender, true);
        co_await Seconds(deafness);
    } else if (data) {
        obey();
    }
    alleged.Destroy();
}
