#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

void IVLchatListener::AddMeToList()
{
    if (std::ranges::count(VelloranMirrorService::_chatListeners, this) == 0)
        VelloranMirrorService::_chatListeners.push_back(this);
}

IVLchatListener::~IVLchatListener()
{
    std::erase(VelloranMirrorService::_chatListeners, this);
}

namespace VelloranMirrorService {

QString PublicRoomChannel()
{
    return "publicChatRoom_" + VelloranMirror::staticGame;
}

QString GroupRoomChannel(const QString& groupName)
{
    return VelloranMirror::staticGame + "_" + groupName;
}

} // namespace VelloranMirrorService
