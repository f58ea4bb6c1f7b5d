/*
 * Looks up windows by name among the panels of `PanelsManager`, and opens or closes them at once
 * or through a routine that waits for a condition. Such routines are stored in `WaitingToOpen`
 * under the window's name, so a new request replaces the previous one and `Close` can drop it.
 * Each routine ends in `Open`, which looks up the window again, because its state may have changed
 * during the wait.
 */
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

// The parameters are passed by value, because the coroutine outlives the call and references could
// dangle.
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

void Windows::OpenUrgently(const QString& name, double minSecondsClosed)
{
    constexpr double secondsFromSearchToTurn = 1;
    const auto* panel = FindWindow(name);
    if (!panel)
        return;
    const auto blocksGame = panel->Layer == MyCustomPanel::Layers::Exits;
    const auto interruptsMatch = !blocksGame && !core.Is<OnMainMenu>();
    auto& hasInterruptedMatch = PanelsManager::instance().HasInterruptedMatch[name];
    // This must be read before the next statement records the request. The first request in a
    // match sees false and may interrupt, and the second sees true and waits for the menu.
    const auto mustWaitForMenu = interruptsMatch && hasInterruptedMatch;
    hasInterruptedMatch |= interruptsMatch;

    // This is fixed at the time of the request. A window closed at 30 s with a minimum of 10 s
    // can't open before 40 s.
    const auto earliestReopening = panel->ClosedAt + minSecondsClosed;
    // The lambda is mutable because it remembers between checks when it last saw a search. If that
    // was at 20 s, the window waits until 21 s, which bridges the gap before the match starts. The
    // initial value of minus infinity means that no search was seen, so nothing is delayed.
    const auto mayOpenInThisFrame = [=, lastSearchAt = -qInf()]() mutable {
        if (!blocksGame && Busy::With(Busy::Search))
            lastSearchAt = Clock::Now();
        const auto mayMatchBeStarting = Clock::Now() < lastSearchAt + secondsFromSearchToTurn;
        if (mayMatchBeStarting || Clock::Now() < earliestReopening)
            return false;
        if (mustWaitForMenu)
            return IsMenuFree();
        return IsIntroductionOver() && !Busy::With(Busy::OwnTurn);
    };
    PanelsManager::instance().WaitingToOpen[name] = OpenWhen(mayOpenInThisFrame, name);
}

void Windows::Close(const QString& name)
{
    // The request is dropped even if the window isn't up, because a waiting window usually isn't
    // open yet.
    if (PanelsManager::Exists())
        PanelsManager::instance().WaitingToOpen.erase(name);
    if (auto* panel = FindWindow(name); panel && panel->IsUp())
        panel->ClosePanel();
}

static Routine ReopenOnFreeMenu(QString name)
{
    // Wait first, because the player may be about to leave the menu. `IsMenuFree` could still return true then.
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
    // The loop runs over a copy, because closing a panel may change `OpenPanels`.
    for (auto* panel : QList(manager.OpenPanels)) {
        const auto canBeTappedAway = panel->ClickBlackImageToClose;
        const auto closesWithMenu = canBeTappedAway || panel->AfterMenu != StaysOpen;
        if (!panel->IsUp() || !closesWithMenu)
            continue;
        // This bypasses `Windows::Close`, so requests that are already waiting stay in place,
        // except where a reopening routine replaces them.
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
    // Panels on the `Own` layer belong to the scene, so they don't make the menu busy.
    const auto coversMenu = [](const MyCustomPanel* panel) {
        const auto isPartOfScene = panel->Layer == MyCustomPanel::Layers::Own;
        return panel->IsUp() && !isPartOfScene;
    };
    return IsIntroductionOver() && std::ranges::none_of(PanelsManager::instance().OpenPanels, coversMenu);
}
