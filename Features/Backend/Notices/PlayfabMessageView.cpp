/*
 * Shows messages from the server and the client, whose values have the form "number-text",
 * optionally followed by a bar and more. The number is kept while the message is on display and
 * saved in the preferences once it has been shown.
 */
#include "Features/Backend/Notices/PlayfabMessageView.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

static int NumberOf(const QString& message)
{
    // For "12-Hello|x" this gives 12. A value that doesn't start with a number gives 0.
    return WholeNumber(message.section('-', 0, 0)).value_or(0);
}

void PlayfabMessageView::Start()
{
    Listen<Added<ServerMessageRecieved>>(core, [this](CoreEntity entity) {
        _serverNumber = NumberOf(entity.Get<ServerMessageRecieved>().Value);
        if (Show(entity.Get<ServerMessageRecieved>().Value, _serverMessage))
            Windows::Announce("server-message");
    });
    Listen<Added<ClientMessageRecieved>>(core, [this](CoreEntity entity) {
        _clientNumber = NumberOf(entity.Get<ClientMessageRecieved>().Value);
        Show(entity.Get<ClientMessageRecieved>().Value, _clientMessage);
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

bool PlayfabMessageView::Show(const QString& value, QString& shown)
{
    const auto* current = core.Find<CurrentLanguage>();
    // A Persian message is skipped only if the language is known and isn't Farsi. The previous
    // text then stays.
    if (PersianLanguage::IsPersianWord(value) && current && current->Language != GameLanguage::Farsi)
        return false;
    // "12-Hello|x" becomes "Hello". The text ends at the next hyphen or bar, so it can't contain
    // either.
    shown = value.section('|', 0, 0).section('-', 1, 1);
    emit changed();
    return true;
}
