#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

#include "Features/Common/GameController/GameController.h"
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

/// The programs have accounts of their own, so whoever spoke from another one would have no profile here. The ending stands before the
/// "_", as the name of a group may be anything.
static QString NameOfProgram()
{
    static constexpr const char* endings[] = {"", "Ridad", "Cassino"};
    return VelloranMirror::staticGame + endings[static_cast<int>(GameController::instance()._BuildType)];
}

QString PublicRoomChannel()
{
    return "publicChatRoom_" + NameOfProgram();
}

QString GroupRoomChannel(const QString& groupName)
{
    return NameOfProgram() + "_" + groupName;
}

} // namespace VelloranMirrorService
