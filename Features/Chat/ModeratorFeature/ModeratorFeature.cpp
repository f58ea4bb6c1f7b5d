#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

#include <QRegularExpression>

static constexpr auto removedFriendKey = "RemovedModFriend";

static void CreateModeratorsListWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto idsBetweenDashes = backend.Get<TitleData>().value.value("ModeratorsIds");
    const QString nakamaIdWithDashes("[[:xdigit:]]{8}(?:-[[:xdigit:]]{4}){3}-[[:xdigit:]]{12}");
    const QString beforeDashOrEnd("(?=-|\\z)"), idWithoutDashes("[^-]+");
    static const QRegularExpression idPattern(nakamaIdWithDashes + beforeDashOrEnd + '|' + idWithoutDashes);
    QStringList ids;
    for (const auto& match : idPattern.globalMatch(idsBetweenDashes))
        ids << match.captured();
    if (!ids.isEmpty())
        core.Replace<ModeratorsList>(ids);
}

static Routine RemoveFriend(QString id)
{
    const auto removed = co_await Friendships::Remove(id);
    if (!removed) {
        core.Create<RemoveingOnlineFriendFailed>();
        co_return;
    }
    core.Create<RemoveingOnlineFriendSuccessful>();
    Preferences::Set(removedFriendKey, id);
}

/// Removes administrators from the player's friends, unless the player is an administrator too. This happens only once on each device, so
/// the player can become friends with an administrator again afterwards. Requires the user data, to know whether the player is an
/// administrator.
static void RemoveModeratorFriendSystem()
{
    const auto* data = core.Holder<Backend>().Find<UserData>();
    const auto* administrators = core.Find<ModeratorsList>();
    if (!data || !administrators)
        return;
    const auto isAdministrator = data->value.contains("Moderator") || core.Is<Moderator>();
    const auto hasLostSuchFriendBefore = Preferences::Has(removedFriendKey);
    if (isAdministrator || hasLostSuchFriendBefore)
        return;
    for (const auto& id : administrators->ModeratorsPlayfabIds)
        if (FriendsService::Find(id))
            RemoveFriend(id).Detach();
}

static void CreateChatModeratorsWithPlayfabUserDataSystem(CoreEntity backend)
{
    if (const auto level = WholeNumber(backend.Get<UserData>().value.value("ChatModerator")))
        core.Replace<ChatModerator>(*level);
}

/// Loads the administrators (`ModeratorsList`) and the player's moderator role (`ChatModerator`). Also ends friendships with
/// administrators (see `RemoveModeratorFriendSystem`).
struct ModeratorFeature : Feature {
    ModeratorFeature() : Feature("ModeratorFeature")
    {
        React<Added<TitleData>, CreateModeratorsListWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<OnlineFriend, ModeratorsList, UserData>, RemoveModeratorFriendSystem>();
        React<Added<UserData>, CreateChatModeratorsWithPlayfabUserDataSystem>(Holding<UserData, Backend>);
    }
};

static const AllFeature::Registration<ModeratorFeature> registration;
