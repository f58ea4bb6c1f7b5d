#include "Features/Shell/TipsFeature/TipView.h"

#include "Engine/Random.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Shell/TipsFeature/Components.h"

void TipView::Start()
{
    const auto chooseTip = [this] {
        const auto* tips = core.Find<Tips>();
        const auto areTipsUnderstood
            = ValueOf<CurrentLanguage>() == GameLanguage::Farsi && GameModes::CurrentGame() == TypeOfGame::Charbarg;
        _text = tips && areTipsUnderstood ? "نکته: " + Random::Pick(tips->Value.split('_')) : QString();
        emit changed();
    };
    Listen<Added<ShowTip>>(core, chooseTip);
    // A view that is created when its window first opens misses the `ShowTip` event, so choose a tip now.
    chooseTip();
}
