#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

void IVLchatListener::AddMeToList()
{
    const auto isInList = std::ranges::count(VelloranMirrorService::_chatListeners, this) > 0;
    if (!isInList)
        VelloranMirrorService::_chatListeners.push_back(this);
}

IVLchatListener::~IVLchatListener()
{
    std::erase(VelloranMirrorService::_chatListeners, this);
}

namespace VelloranMirrorService {

/// Returns the part of a channel name that identifies the application. The three applications have separate channels, because they also
/// have separate accounts: a player from another application would have no profile here. Group channels start with this part, so that a
/// group named "publicChatRoom" can't get the public channel.
static QString ChannelNameOfProgram()
{
    static constexpr const char* endingByGame[] = {"", "Ridad", "Cassino"};
    return VelloranMirror::staticGame + endingByGame[static_cast<int>(GameController::instance()._BuildType)];
}

QString PublicRoomChannel()
{
    return "publicChatRoom_" + ChannelNameOfProgram();
}

QString GroupRoomChannel(const QString& groupName)
{
    return ChannelNameOfProgram() + "_" + groupName;
}

} // namespace VelloranMirrorService
