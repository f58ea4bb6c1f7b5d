#include "Features/Shell/TipsFeature/TipView.h"

#include "Engine/Random.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Shell/TipsFeature/Components.h"

void TipView::Start()
{
    Listen<Added<ShowTip>>(core, [this] { OnShowTip(); });
}

void TipView::OnShowTip()
{
    const auto* language = core.Find<CurrentLanguage>();
    if ((language && language->Language != GameLanguage::Farsi) || GameModes::CurrentGame() != TypeOfGame::Charbarg) {
        for (auto* label : TipTexts)
            TextReader::LanguageChanger(label, "");
        return;
    }
    const auto* tips = core.Find<Tips>();
    if (!tips)
        return;
    for (auto* label : TipTexts) {
        TextReader::LanguageChanger(label, "نکته: " + Random::Pick(tips->Value.split('_')), "", "");
        label->SetColor(Qt::white);
    }
}
