#include "Features/Progress/BoostedDailyRewardFeature/BoostedDailyRewardView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/Catalogues/CatalogueView.h"

static constexpr auto windowName = "reward-envelope";

void BoostedDailyRewardView::Start()
{
    Listen<Added<BoostedDailyRewardContainment>>(core, [this] { OnContainment(); });
    Listen<Removed<BoostedDailyRewardAvailable>>(core, [] { Windows::Close(windowName); });
}

static int GemsIn(const BoostedDailyRewardContainment& envelope)
{
    const auto gems
        = std::ranges::find(envelope.Containments, BoostedRewardContainments::Gem, &std::pair<BoostedRewardContainments, int>::first);
    return gems == envelope.Containments.end() ? 0 : gems->second;
}

/// Away from the menu the envelope waits behind its button.
void BoostedDailyRewardView::OnContainment()
{
    IsOffered = TakesTaps = true;
    IsUnsealed = false;
    _step = 0;
    StepsText = {"پاکت را لمس کنید", "Tap the envelope", "المس الظرف"};
    Item = {};
    emit changed();
    if (!core.Is<OnMainMenu>())
        return;
    // The gems in the envelope are the player's already, but are shown in his balance only once he sees them.
    GemView::instance().HideNextGain(GemsIn(core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>()));
    Windows::Open(windowName);
}

void BoostedDailyRewardView::OnEnvelopeClicked()
{
    if (!std::exchange(TakesTaps, false))
        return;
    const auto& bundle = core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>().Containments;
    const auto count = std::ssize(bundle);
    IsOffered = IsUnsealed = _step < count;
    if (_step == 0)
        AudioService::instance().PlaySound(AudioService::Clip::Boosted_DailyReward1);
    if (_step < count) {
        const auto& [content, value] = bundle[_step++];
        StepsText = Words{"%1 از %2", "%1/%2", "%1 من %2"}.Arg(_step).Arg(count);
        _reveal = Reveal(content, value);
    } else {
        StepsText = {"تمام!", "Done!", "تم!"};
        Item = {};
        GameController::DoActionWithDelay(0.2f, [] { core.Set<BoostedDailyRewardAvailable>(false); });
    }
    emit changed();
}

void BoostedDailyRewardView::OnClosed()
{
    GemView::instance().ShowHiddenGain();
}

Routine BoostedDailyRewardView::Reveal(BoostedRewardContainments content, int value)
{
    if (Item.isEmpty())
        co_await Seconds(0.3f);
    IsSquashed = true;
    emit changed();
    co_await Seconds(0.3f);

    AudioService::instance().PlaySound(AudioService::Clip::Boosted_DailyReward2);
    IsSquashed = false;
    Show(content, value);
    emit changed();
    emit revealed();
    co_await Seconds(2.5f);
    TakesTaps = true;
    emit changed();
}

void BoostedDailyRewardView::Show(BoostedRewardContainments content, int value)
{
    const auto show = [this](const QVariantMap& item, const Words& text) {
        Item = item;
        ItemText = text;
    };
    const auto drawing = [](const QString& name) { return QVariantMap{{"picture", QUrl("qrc:/Assets/" + name + ".svg")}}; };
    switch (content) {
        using enum BoostedRewardContainments;
    case Gem:
        GemCoinsParent::instance().ShowCoins(Paper);
        GemView::instance().ShowHiddenGain();
        return show(drawing("Shop/pack-gems-3"), Words{"%1 الماس", "x %1", "%1 ماسة"}.Arg(value));
    case Boost:
        return show(drawing("Leagues/boost-7"), Words{"%1 روز تقویتی!", "%1 days!", "أيام التعزيز: %1"}.Arg(value));
    case GiftBox:
        return show(drawing("Shop/pack-gifts-0"), {"بسته‌ی هدیه!", "Gift Box!", "حزمة هدية!"});
    case Avatar:
        return show(CatalogueView::RowOf(ItemKind::Avatar, value), {"آواتار!", "Avatar!", "صورة!"});
    case Border:
        return show(CatalogueView::RowOf(ItemKind::Border, value), {"قاب!", "Border!", "إطار!"});
    case Cardback:
        return show(CatalogueView::RowOf(ItemKind::CardBack, value), {"پشت کارت!", "Card Back!", "ظهر البطاقة!"});
    case Sticker:
        const auto sticker = CatalogueView::RowOf(ItemKind::Sticker, value);
        show(sticker,
            sticker["isMoving"].toBool() ? Words{"استیکر متحرک", "Chat Gif", "ملصق متحرك"} : Words{"استیکر", "Chat Emoji", "ملصق"});
    }
}
