/*
 * Turns server and client messages that arrive as components on core into text for two windows. A
 * message has the form "serial-text|rest": the text goes to a property, while the serial is held
 * until the window reports that it was shown, and only then saved in the preferences. Server
 * messages are first filtered by the player's language; client messages are not.
 */
#include "Features/Account/Notices/PlayfabMessageView.h"

#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QRegularExpression>

static int SerialOf(const QString& message)
{
    return WholeNumber(message.section('-', 0, 0)).value_or(0);
}

// Cuts at the first "|", then drops everything up to the first hyphen, so "12-Good-day|x" gives
// "Good-day". Without a hyphen the result is empty.
static QString TextOf(const QString& message)
{
    return message.section('|', 0, 0).section('-', 1);
}

static bool IsForPlayersLanguage(const QString& text)
{
    const auto hasAnyOf = [&](const char* letters) { return text.contains(QRegularExpression(letters)); };
    const auto isForEverybody = !PersianLanguage::IsPersianWord(text) || hasAnyOf("[A-Za-z]");
    if (isForEverybody)
        return true;
    // One of these letters is enough to hide the text from players who use Arabic.
    const auto hasLettersThatArabicLacks = hasAnyOf("[پچژگکی]");
    const auto language = ValueOf<CurrentLanguage>();
    return language == GameLanguage::Farsi || (language == GameLanguage::Arabic && !hasLettersThatArabicLacks);
}

void PlayfabMessageView::Start()
{
    Listen<Added<ServerMessageRecieved>>(core, [this](CoreEntity entity) {
        const auto& message = entity.Get<ServerMessageRecieved>().Value;
        if (!IsForPlayersLanguage(TextOf(message)))
            return;
        _serverNumber = SerialOf(message);
        _serverMessage = TextOf(message);
        emit changed();
        Windows::OpenWhenMenuIsFree("server-message");
    });
    Listen<Added<ClientMessageRecieved>>(core, [this](CoreEntity entity) {
        const auto& message = entity.Get<ClientMessageRecieved>().Value;
        _clientNumber = SerialOf(message);
        _clientMessage = TextOf(message);
        emit changed();
        Windows::OpenWhenMenuIsFree("client-message");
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
