#include "Features/Backend/Notices/PlayfabMessageView.h"

#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/MyCustomScripts/Windows.h"

void PlayfabMessageView::Start()
{
    Listen<Added<ServerMessageRecieved>>(core, [this](CoreEntity entity) {
        if (Show(entity.Get<ServerMessageRecieved>().Value, _serverMessage))
            Windows::Announce("server-message");
    });
    Listen<Added<ClientMessageRecieved>>(core, [this](CoreEntity entity) {
        Show(entity.Get<ClientMessageRecieved>().Value, _clientMessage);
        Windows::Announce("client-message");
    });
}

bool PlayfabMessageView::Show(const QString& value, QString& shown)
{
    const auto* current = core.Find<CurrentLanguage>();
    if (PersianLanguage::IsPersianWord(value) && current && current->Language != GameLanguage::Farsi)
        return false;
    shown = value.section('|', 0, 0).section('-', 1, 1);
    emit changed();
    return true;
}
