#include "Features/Shell/TipsFeature/TipView.h"

#include "Engine/Random.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Shell/TipsFeature/Components.h"

void TipView::Start()
{
    const auto choose = [this] {
        const auto* tips = core.Find<Tips>();
        const auto isUnderstood = ValueOf<CurrentLanguage>() == GameLanguage::Farsi && GameModes::CurrentGame() == TypeOfGame::Charbarg;
        _text = tips && isUnderstood ? "نکته: " + Random::Pick(tips->Value.split('_')) : QString();
        emit changed();
    };
    Listen<Added<ShowTip>>(core, choose);
    // The first window that shows one has opened just before.
    choose();
}
