/*
 * Turns the chosen table, the game and the back end's settings into rules for the search.
 * `MayMeetBot` builds on `PairingMode`, so a mode that only allows people excludes the computer
 * there too.
 */
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <QCoreApplication>

namespace MatchmakingRules {

std::optional<QString> ValueForThisVersion(const QString& entries, QChar entrySeparator, QChar fieldSeparator)
{
    // The running version is tried against all entries first, so the position of "0.0.0" doesn't
    // matter. With "1.4|BotOnly_0.0.0|PlayerOnly", version 1.4 gets "BotOnly" and version 1.5 gets
    // "PlayerOnly". If the entry for the running version has no value, there is no result, and
    // "0.0.0" isn't tried.
    for (const auto& version : {QCoreApplication::applicationVersion(), QString("0.0.0")})
        for (const auto& entry : entries.split(entrySeparator))
            if (const auto fields = entry.split(fieldSeparator); fields.first() == version)
                return fields.size() > 1 ? std::optional(fields[1]) : std::nullopt;
    return {};
}

OnlinePvpModes PairingMode()
{
    if (GameModes::CurrentGame() != TypeOfGame::Charbarg)
        return OnlinePvpModes::BotOnly;
    const auto* configured = core.Find<OnlinePvpMode>();
    return configured ? configured->Mode : OnlinePvpModes::PlayerAndBot;
}

bool MayMeetBot()
{
    return !GameModes::IsFriendsTable() && !core.Has<TournamentGameInProgress>() && !GameController::instance().TestNoBotMode
        && PairingMode() != OnlinePvpModes::PlayerOnly;
}

void SetAppVersionFromVariantAndTable()
{
    if (GameModes::IsOnlineTable())
        VelloranMirror::instance().AppSettings.AppVersion = GameController::instance().GameVariant + GameModes::CurrentTraits().Suffix;
}

} // namespace MatchmakingRules
