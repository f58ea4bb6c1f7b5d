/*
 * Shows the profile of a group member or chat sender in a window, and handles the window's
 * buttons. An added `OpenSharedRosterElementProfile` entity starts `Load`, which fills `Profile`
 * and opens the window. That entity is kept in `SharedProfileEntity` for as long as the profile is
 * open, so destroying it is how the other methods close the window.
 */
#include "Features/Friends/PlayfabGroupsFeature/MemberProfileView.h"

#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

static constexpr auto memberWindow = "group-member";

void MemberProfileView::Start()
{
    Listen<Added<OpenSharedRosterElementProfile>>(core, [this](CoreEntity request) {
        SharedProfileEntity.Destroy();
        SharedProfileEntity = request;
        const auto& ids = request.Get<OpenSharedRosterElementProfile>();
        _chatId = ids.ChatId;
        _loading = Load(ids.playfabId);
    });
    Listen<Removed<OpenSharedRosterElementProfile>>(core, [this](CoreEntity request) {
        // An older request that was replaced no longer matches, so its removal doesn't close the
        // window for the new one.
        if (request == SharedProfileEntity)
            Windows::Close(memberWindow);
    });
}

Routine MemberProfileView::Load(QString playFabId)
{
    const LoadingHold loading;
    const auto parallelDataRequest = Groups::GetUserData(playFabId, "Defaults");
    const auto player = co_await Groups::GetProfile(playFabId, _chatId);
    const auto data = co_await parallelDataRequest;
    // Both answers are needed. If either fails, the request is destroyed and the window isn't
    // opened.
    if (!player || !data)
        co_return SharedProfileEntity.Destroy();

    const auto isMine = playFabId == Groups::OwnPlayFabId();
    // The value holds up to three numbers: "12-3-7" gives avatar 12, card back 3 and title 7.
    // Missing parts get defaults, so "12" gives card back 0 and title -1, and an empty value also
    // gives avatar -1.
    const auto avatarCardBackAndTitle = data->Data["Defaults"].Value.split('-', Qt::SkipEmptyParts);
    const auto avatar = avatarCardBackAndTitle.value(0, "-1").toInt();
    const auto cardBack = avatarCardBackAndTitle.value(1).toInt();
    const auto title = avatarCardBackAndTitle.value(2, "-1").toInt();
    const auto idsInAvatarUrl = Looks::WornIds::FromAvatarUrl(player->PlayerProfile.AvatarUrl);
    Profile = {
        {"name", Groups::NameOf(player->PlayerProfile, playFabId)},
        {"avatar", Looks::AvatarImage(avatar)},
        {"border", isMine ? Looks::MyBorder() : Looks::BorderImage(idsInAvatarUrl.Border)},
        {"cardBack", Looks::CardBackImage(cardBack)},
        {"title", Looks::TitleName(title).ToVariant()},
        {"isMine", isMine},
    };
    emit changed();
    Windows::Open(memberWindow);
}

void MemberProfileView::OnOpenedProfileKickClicked()
{
    const auto* player = SharedProfileEntity.Find<AttachedEntityKey>();
    // The group's key is attached to the entity that holds `CurrentGroupData`. If the group or
    // either key is gone, nobody is removed and the profile just closes.
    const auto* group = core.Holder<CurrentGroupData>().Find<AttachedEntityKey>();
    if (player && group)
        core.Create<OnRemovePlayerFromGroupClicked>(player->entityKey, group->entityKey);
    SharedProfileEntity.Destroy();
}

void MemberProfileView::OnInviteOpenedProfileToGame(bool quickMatch)
{
    if (!FriendsService::MayInviteOrSayWhy())
        return;
    const auto mode = quickMatch ? FriendMatchMode::Quick : FriendMatchMode::Standard;
    core.Replace<SentGameRequestFromFriend>(_chatId, mode);
    SharedProfileEntity.Destroy();
}

void MemberProfileView::OnBlockOpenedProfile()
{
    // Only asks for confirmation. `SharedProfileEntity` is kept, so the profile stays open behind
    // the question.
    core.Replace<BlockedAreYouSure>(_chatId);
}

void MemberProfileView::SendGiftToOpenedProfile()
{
    Gifts::OfferTo(_chatId);
}
