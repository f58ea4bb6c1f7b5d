#include "Features/Common/MyCustomScripts/Windows.h"

#include "Engine/Clock.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

static MyCustomPanel* FindWindow(const QString& name)
{
    if (!PanelsManager::Exists() || !PanelsManager::instance().window())
        return nullptr;
    for (auto* panel : PanelsManager::instance().OpenPanels + PanelsManager::instance().ClosedPanels)
        if (panel->objectName() == name)
            return panel;
    Ecs::OnFault("there is no window called " + name.toStdString());
    return nullptr;
}

void Windows::Open(const QString& name)
{
    if (auto* panel = FindWindow(name); panel && !panel->IsUp())
        panel->OpenPanel();
}

static Routine OpenWhen(std::function<bool()> mayOpen, QString name)
{
    if (!mayOpen())
        co_await Until(mayOpen);
    Windows::Open(name);
}

void Windows::OpenWhenMenuIsFree(const QString& name)
{
    if (const auto* panel = FindWindow(name); panel && !panel->IsUp())
        PanelsManager::instance().WaitingToOpen[name] = OpenWhen(IsMenuFree, name);
}

/// True once for each window and match.
static bool TryConsumeInterruption(const QString& name)
{
    auto& hasInterruptedMatch = PanelsManager::instance().HasInterruptedMatch[name];
    const auto isFirstInterruption = !hasInterruptedMatch;
    hasInterruptedMatch = true;
    return isFirstInterruption;
}

void Windows::OpenUrgently(const QString& name, double minSecondsClosed)
{
    constexpr double secondsFromSearchToTurn = 1;
    const auto* panel = FindWindow(name);
    if (!panel)
        return;
    const auto blocksGame = panel->Layer == MyCustomPanel::Layers::Exits;
    const auto mayInterruptMatch = blocksGame || core.Is<OnMainMenu>() || TryConsumeInterruption(name);
    const auto mayOpen = [=, earliestOpening = panel->ClosedAt + minSecondsClosed]() mutable {
        const auto isMatchAboutToStart = !blocksGame && Busy::With(Busy::Search);
        if (isMatchAboutToStart)
            earliestOpening = std::max(earliestOpening, Clock::Now() + secondsFromSearchToTurn);
        if (Clock::Now() < earliestOpening)
            return false;
        if (!mayInterruptMatch)
            return IsMenuFree();
        return IsIntroductionOver() && !Busy::With(Busy::OwnTurn);
    };
    PanelsManager::instance().WaitingToOpen[name] = OpenWhen(mayOpen, name);
}

void Windows::Close(const QString& name)
{
    if (PanelsManager::Exists())
        PanelsManager::instance().WaitingToOpen.erase(name);
    if (auto* panel = FindWindow(name); panel && panel->IsUp())
        panel->ClosePanel();
}

static Routine ReopenOnFreeMenu(QString name)
{
    // The menu is still free, as the player is only about to leave it.
    co_await Seconds(1);
    co_await Until(Windows::IsMenuFree);
    Windows::Open(name);
}

void Windows::CloseAll()
{
    if (!PanelsManager::Exists())
        return;
    using enum MyCustomPanel::AfterMenuAction;
    auto& manager = PanelsManager::instance();
    for (auto* panel : QList(manager.OpenPanels)) {
        const auto staysOpen = !panel->ClickBlackImageToClose && panel->AfterMenu == StaysOpen;
        if (!panel->IsUp() || staysOpen)
            continue;
        panel->ClosePanel();
        if (panel->AfterMenu == Reopens)
            manager.WaitingToOpen[panel->objectName()] = ReopenOnFreeMenu(panel->objectName());
    }
}

bool Windows::IsIntroductionOver()
{
    return !Busy::With(Busy::Introduction);
}

bool Windows::IsMenuFree()
{
    if (!core.Is<OnMainMenu>() || Busy::With(Busy::Search) || Busy::With(Busy::Ad))
        return false;
    if (!PanelsManager::Exists())
        return true;
    const auto coversMenu = [](const MyCustomPanel* panel) { return panel->IsUp() && panel->Layer != MyCustomPanel::Layers::Own; };
    return IsIntroductionOver() && std::ranges::none_of(PanelsManager::instance().OpenPanels, coversMenu);
}
