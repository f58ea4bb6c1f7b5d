/*
 * Shows pop-up messages in the current language. Each request is stored, written to the text item
 * and then slid in and out by a routine. A change of language writes the stored request again, so
 * that a message on display is translated too.
 */
#include "Features/Common/GlobalPopUpsFeature/GlobalPopUpView.h"

#include "Engine/Placement.h"
#include "Engine/Tween.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Common/LanguageFeature/LanguageService.h"

void GlobalPopUpView::Start()
{
    Placement::Put(Popup, PopUpOutTransform);
    Popup->setVisible(false);
    Listen<Added<ShowGlobalPopUp>>(core, [this](CoreEntity request) { OnShowGlobalPopUp(request.Get<ShowGlobalPopUp>()); });
    Listen<Added<CurrentLanguage>>(core, [this] { ShowText(_request); });
}

void GlobalPopUpView::OnShowGlobalPopUp(const ShowGlobalPopUp& request)
{
    // `ShowText` reads the language, so requests that arrive before it is set are dropped.
    if (!core.Has<CurrentLanguage>())
        return;
    // Keeps a copy, because the request's entity is destroyed after the frame.
    _request = request;
    ShowText(request);
    _show = Show(request.Duration);
}

void GlobalPopUpView::ShowText(const ShowGlobalPopUp& request)
{
    Text->FontFamily = FarsiFontAsset;
    Text->SetColor(request.TextColor);

    const auto language = core.Get<CurrentLanguage>().Language;
    const auto& message = language == GameLanguage::Farsi ? request.FarsiMessage
        : language == GameLanguage::Arabic                ? request.ArabicMessage
                                                          : request.EnglishMessage;
    if (language == GameLanguage::English)
        LanguageService::SetEnglishString(Text, message);
    else if (PersianLanguage::IsPersianWord(message))
        TextReader::LanguageChanger(Text, message);
    else {
        // Reached by Farsi or Arabic messages in which `IsPersianWord` finds no Persian text. They
        // are displayed from left to right.
        Text->IsRightToLeft = false;
        Text->SetText(message);
    }
}

Routine GlobalPopUpView::Show(float duration)
{
    constexpr float slide = 0.3f;
    Popup->setVisible(true);
    Placement::Put(Popup, PopUpOutTransform);
    Tween::Move(Popup, Placement::Over(Popup, PopUpInTransform), slide);
    // The wait starts together with the slide-in. With a duration of 3, the popup rests for about
    // 2.7 seconds, and is hidden after about 3.3.
    co_await Seconds(duration);
    Tween::Move(Popup, Placement::Over(Popup, PopUpOutTransform), slide);
    co_await Seconds(slide);
    Popup->setVisible(false);
}
