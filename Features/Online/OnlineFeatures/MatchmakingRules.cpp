#include "Features/Online/OnlineFeatures/MatchmakingRules.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <QCoreApplication>

namespace MatchmakingRules {

std::optional<QString> OfThisVersion(const QString& entries, QChar betweenEntries, QChar betweenFields)
{
    for (const auto& version : {QCoreApplication::applicationVersion(), QString("0.0.0")})
        for (const auto& entry : entries.split(betweenEntries))
            if (const auto fields = entry.split(betweenFields); fields.first() == version)
                return fields.size() > 1 ? std::optional(fields[1]) : std::nullopt;
    return {};
}

OnlinePvpModes PairingMode()
{
    if (GameModes::CurrentGame() != TypeOfGame::Charbarg)
        return OnlinePvpModes::BotOnly;
    const auto* set = core.Find<OnlinePvpMode>();
    return set ? set->Mode : OnlinePvpModes::PlayerAndBot;
}

bool MayMeetBot()
{
    return !GameModes::IsFriendsTable() && !core.Has<TournamentGameInProgress>() && !GameController::instance().TestNoBotMode
        && PairingMode() != OnlinePvpModes::PlayerOnly;
}

bool NameTableForMatchmaking()
{
    if (!GameModes::IsOnlineTable())
        return false;
    VelloranMirror::instance().AppSettings.AppVersion = GameController::instance().GameVariant + GameModes::CurrentTraits().Suffix;
    return true;
}

} // namespace MatchmakingRules
