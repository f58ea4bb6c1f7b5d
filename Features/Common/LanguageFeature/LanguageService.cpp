/*
 * Writes texts into a label's `LanguageChangerMono`, and adjusts the scene after it starts. The
 * setters for single languages all end in `SetString`, which stores the text and makes the label
 * redraw itself. The instance in the scene listens for the player's country to switch item lists,
 * and corrects the yeh letters in its window's labels once after a short delay.
 */
#include "Features/Common/LanguageFeature/LanguageService.h"

#include "Engine/ItemTree.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MyCustomScripts/TextReader.h"

#include <QQuickWindow>

static QString WithArabicYeh(QString text)
{
    return text.replace(TextReader::PersianYeh, TextReader::ArabicYeh);
}

static void SetString(TextWidget* label, QString LanguageChangerMono::* string, const QString& text)
{
    auto* languages = LanguageChangerMono::FindIn(label);
    if (!languages)
        return;
    // The member pointer selects the language's field. Writing a field from C++ doesn't emit the
    // property's signal, so it is emitted by hand.
    languages->*string = text;
    emit languages->changed();
}

void LanguageService::SetEnglishString(TextWidget* label, const QString& text)
{
    SetString(label, &LanguageChangerMono::MyEnglishString, text);
}

void LanguageService::SetFarsiString(TextWidget* label, const QString& text)
{
    SetString(label, &LanguageChangerMono::MyPersianString, text);
}

void LanguageService::SetFarsiString_V2(TextWidget* label, const QString& text)
{
    // Turning each Farsi yeh into an Arabic one first lets `FixFromArabicToPersian` treat both
    // alike.
    SetFarsiString(label, KestromUnicodeFixer::FixFromArabicToPersian(WithArabicYeh(text)));
}

void LanguageService::SetArabicString(TextWidget* label, const QString& text)
{
    SetString(label, &LanguageChangerMono::MyArabicString, WithArabicYeh(text));
}

void LanguageService::OnComingSoonLangsClicked()
{
    Say(Words::Untranslated("Coming VERY Soon!"));
}

void LanguageService::Start()
{
    Listen<Added<UserIp>>(core, [this](CoreEntity player) { OnUserIp(player.Get<UserIp>().Country); });
    // This scan runs once, so it doesn't reach labels that are created later.
    GameController::DoActionWithDelay(0.3f, [this] { FixYehEverywhere(); });
}

/// Replaces the Arabic yeh with the Farsi yeh in the Persian texts that the labels store. Also replaces it in the displayed texts, unless
/// the current language is Arabic, which needs the Arabic yeh.
void LanguageService::FixYehEverywhere()
{
    // An item that isn't part of a scene has no window, and so no labels to search.
    if (!window())
        return;
    constexpr auto replaceShownArabicYeh = PersianLanguage::FixSpecificTextMesh;
    const auto isArabicShown = ValueOf<CurrentLanguage>() == GameLanguage::Arabic;
    for (auto* label : ItemsInside<TextWidget>(window()->contentItem())) {
        if (!isArabicShown)
            replaceShownArabicYeh(label);
        // No `changed` is emitted here, so this doesn't redraw the label. The displayed text is
        // corrected separately above.
        if (auto* languages = LanguageChangerMono::FindIn(label))
            languages->MyPersianString.replace(TextReader::ArabicYeh, TextReader::PersianYeh);
    }
}

void LanguageService::OnUserIp(const QString& country)
{
    // The default country "UNK" counts as outside Iran, so undetermined players get the "English"
    // items.
    const bool isIran = country == "Iran";
    // For a player in Iran, `Off_English` and `On_Persian` are shown, and the other two lists are
    // hidden. Elsewhere it is the reverse.
    ShowItems(ObjectsThatNeedToBeOff_English, isIran);
    ShowItems(ObjectsThatNeedToBeOn_English, !isIran);
    ShowItems(ObjectsThatNeedToBeOff_Persian, !isIran);
    ShowItems(ObjectsThatNeedToBeOn_Persian, isIran);
}
