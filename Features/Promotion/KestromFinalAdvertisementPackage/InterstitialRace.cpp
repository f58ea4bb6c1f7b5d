// The mediator's share that loads an interstitial from every network at once, for somebody who waits for it.

#include "Engine/Clock.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include <mutex>

static constexpr float adiveryPhaseSeconds = 6;
static constexpr float racePhaseSeconds = 10;

/// A network may answer on any thread.
struct NewAdvertisementMono::Race {
    explicit Race(std::size_t attempts) : pending(attempts) { }

    /// An attempt has ended, with the means to show its ad or without. The first ad wins.
    void Finish(Action show = {})
    {
        const std::scoped_lock lock(gate);
        if (!winner)
            winner = std::move(show);
        --pending;
    }
    Action Winner()
    {
        const std::scoped_lock lock(gate);
        return winner;
    }
    bool IsDecided()
    {
        const std::scoped_lock lock(gate);
        return winner || pending == 0;
    }

private:
    std::mutex gate;
    std::size_t pending;
    Action winner;
};

Routine NewAdvertisementMono::RunRace(Action callback)
{
    const auto providers = AdProvider::CachedFor(AdTypes::Interstitial);
    const auto race = std::make_shared<Race>(providers.size());
    const auto goOn = [callback](bool wasShown) {
        if (wasShown)
            callback();
    };
    for (const auto* provider : providers) {
        const auto enter = [=, this](const LoadedAd& ad) { race->Finish([=, this] { Show(*provider, ad, {}, goOn); }); };
        NetworkOf(*provider).Load(provider->Format, provider->Unit(), enter, [race](const QString&) { race->Finish(); });
    }
    co_await WaitForAdivery(AdTypes::Interstitial);
    if (!ShowAdivery(AdTypes::Interstitial, callback))
        co_return;

    for (const auto end = Clock::Now() + racePhaseSeconds; !race->IsDecided() && Clock::Now() < end;)
        co_await NextFrame();
    if (const auto show = race->Winner())
        show();
    else
        callback();
}

Routine NewAdvertisementMono::WaitForAdivery(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto placement = provider.Unit();
    Networks.Adivery.Prepare(provider.Format, placement);
    for (const auto end = Clock::Now() + adiveryPhaseSeconds; !Networks.Adivery.IsLoaded(placement) && Clock::Now() < end;)
        co_await NextFrame();
}
