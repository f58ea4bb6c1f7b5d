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

/// Returns the part of a channel name that identifies the application: Charbarg, Ridad or Cassino. Each application has its own channels,
/// because it also has its own accounts.
///
/// Group channels start with this part, but the public channel ends with it. If both channels started with this part, a group named
/// "publicChatRoom" would get the public channel.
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
