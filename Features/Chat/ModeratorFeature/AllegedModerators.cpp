#include "Features/Chat/ModeratorFeature/AllegedModerators.h"

#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/TimerFeature/Components.h"

static constexpr int mostAskedAbout = 4;
static constexpr double deafness = 60;

static bool MayBeAskedAbout(const QString& sender)
{
    const auto alleged = core.All<AllegedModerator>();
    const auto isOpen = [](CoreEntity one) { return !one.Has<DecreasingTimerCore>(); };
    return std::ranges::count_if(alleged, isOpen) < mostAskedAbout
        && std::ranges::none_of(alleged, [&](CoreEntity one) { return one.Get<AllegedModerator>().Id == sender; });
}

Routine IfModerator(QString sender, std::function<void()> obey)
{
    if (const auto* list = core.Find<ModeratorsList>(); list && list->ModeratorsPlayfabIds.contains(sender))
        co_return obey();
    if (!MayBeAskedAbout(sender))
        co_return;
    const auto alleged = core.Create<AllegedModerator>(sender);
    const auto data = co_await OtherPlayers::AskForUserData(sender);
    if (!data || !data->contains("ChatModerator"))
        co_return void(alleged.Add<DecreasingTimerCore>(deafness));
    alleged.Destroy();
    obey();
}
