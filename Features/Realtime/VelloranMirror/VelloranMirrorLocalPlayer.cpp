/*
 * Gathers the local player's id, profile and chosen cosmetic cards into the `VlmPlayer` that
 * represents them. The values are read afresh on each call, so a profile that finishes loading
 * later is picked up the next time the player is built, such as before the next request for a
 * room.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

/// Replaces characters that the room server uses as separators in the records that contain the name.
static QString WithoutRecordSeparators(QString name)
{
    // Each separator becomes a space, so "A|B" turns into "A B". The loop runs over UTF-16 units,
    // so a separator added here must fit in a single unit.
    for (const auto separator : QStringView(u"{∩æ^*|"))
        name.replace(separator, ' ');
    return name;
}

void VelloranMirror::ConstructTheLocalPlayer()
{
    auto& player = instance()._localPlayer;
    // Replaces the whole player, including properties that came from a room.
    player = VlmPlayer{.uniqueId = GetSelfUniqueId(), .connectionId = 1, .isLocal = true, .customProperties = {{"test", "test"}}};
    if (!GameController::instance().DontSendMetaDataTest)
        player->customProperties["MetaData"] = GetMetaData();
    player->SetCustomProperties({{"CosmeticCard", GetCosmeticCardData()}});
}

QString VelloranMirror::GetMetaData()
{
    // All or nothing: if one component is missing, the placeholder is used instead of a partly
    // filled identity. The level isn't required, as it has its own fallback.
    const auto isProfileLoaded = core.Has<MyRankMode>() && core.Has<MyAvatar>() && core.Has<MyBorders>() && core.Has<MyTitle>()
        && core.Has<MyCardBack>() && core.Has<MMRS5>() && core.Has<MyName>();
    if (!isProfileLoaded)
        return DefaultIdentity;
    const auto levels = core.All<Level>();
    // Without a `Level` entity the level is 0, and a negative value such as -3 also becomes 0.
    const auto level = levels.empty() ? 0 : std::max(0, levels.front().Get<Level>().value);
    const Opponent::Identity identity{
        .Avatar = core.Get<MyAvatar>().Index,
        .Border = core.Get<MyBorders>().Index,
        .Title = core.Get<MyTitle>().Index,
        .CardBack = core.Get<MyCardBack>().Index,
        .Rating = core.Get<MMRS5>().value,
        .Level = QString::number(level),
        .Name = WithoutRecordSeparators(core.Get<MyName>().Value),
        .League = Leagues::NameOf(core.Get<MyRankMode>().Mode),
        .Division = core.Get<MyRankMode>().Division,
        .BackendId = BackendService::LocalId(),
    };
    return identity.Write();
}

QString VelloranMirror::GetCosmeticCardData()
{
    QStringList pieces;
    // The position tells which type an id belongs to, so the order of `AllTypes` is part of the
    // format. The ids 3, 0 and 7 give "3-0-7".
    for (const auto type : CosmeticCardsService::AllTypes)
        pieces += QString::number(CosmeticCardsService::ChosenId(type));
    return pieces.join('-');
}
