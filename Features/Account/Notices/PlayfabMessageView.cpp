#include "Features/Account/Notices/PlayfabMessageView.h"

#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

static int NumberOf(const QString& message)
{
    return WholeNumber(message.section('-', 0, 0)).value_or(0);
}

static QString TextOf(const QString& message)
{
    return message.section('|', 0, 0).section('-', 1);
}

/// Whether the player can read it. A message to everybody that is in Persian is shown only to those who play in Persian.
static bool IsReadable(const QString& message)
{
    const auto* current = core.Find<CurrentLanguage>();
    return !PersianLanguage::IsPersianWord(message) || !current || current->Language == GameLanguage::Farsi;
}

void PlayfabMessageView::Start()
{
    Listen<Added<ServerMessageRecieved>>(core, [this](CoreEntity entity) {
        const auto& message = entity.Get<ServerMessageRecieved>().Value;
        if (!IsReadable(message))
            return;
        _serverNumber = NumberOf(message);
        _serverMessage = TextOf(message);
        emit changed();
        Windows::Announce("server-message");
    });
    Listen<Added<ClientMessageRecieved>>(core, [this](CoreEntity entity) {
        const auto& message = entity.Get<ClientMessageRecieved>().Value;
        _clientNumber = NumberOf(message);
        _clientMessage = TextOf(message);
        emit changed();
        Windows::Announce("client-message");
    });
}

void PlayfabMessageView::OnServerMessageShown()
{
    Preferences::Set("AdminMessage", _serverNumber);
}

void PlayfabMessageView::OnClientMessageShown()
{
    Preferences::Set("ClientMessage", _clientNumber);
}
