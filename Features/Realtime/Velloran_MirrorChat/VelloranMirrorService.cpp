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
/// Don't move this part within the channel names. Otherwise, two channels could get the same name, for example the public channel and a
/// group named "publicChatRoom".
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
