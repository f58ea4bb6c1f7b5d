/*
 * Plays the effects of a capture: a highlight with a border that fades in, stays briefly and fades
 * out, and a burst of dust at the collecting side.
 */
#include "Features/Table/CollectFeature/CollectService.h"

#include "Engine/Tween.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Table/TableServices/SharedViewService.h"

void CollectService::ShowCollectBg(int /*numberOfCards*/)
{
    if (CollectHighlightImage && CollectBorder)
        _light = LightUp();
}

void CollectService::PlayDirt(Side side)
{
    const auto& places = SharedViewService::instance();
    ParticleService::instance().Play("Dust", side == Bottom ? places.BotCollectTransform : places.TopCollectTransform);
}

Routine CollectService::LightUp()
{
    for (auto* image : {CollectHighlightImage, CollectBorder}) {
        image->setVisible(true);
        Tween::Fade(image, 0.33f, 0.2f);
    }
    co_await Seconds(0.7f);
    Tween::Fade(CollectBorder, 0, 0.3f);
    // This fade takes 0.4 against 0.3 for the border, so both images have faded out when the
    // callback hides them.
    Tween::Fade(CollectHighlightImage, 0, 0.4f, [this] {
        CollectHighlightImage->setVisible(false);
        CollectBorder->setVisible(false);
    });
}
