/*
 * Plays the part of a person at the screen, one action for each call of `Act`. `Act` reads the
 * window's controls, then waits, plays at the table, presses the back key, taps a random spot or
 * uses a control drawn by weight. Touches and keys reach the window as Qt events, and `_runFor`
 * lets the application run between them. The helpers share `_window`, so `Act` sets it before
 * anything else. `UseControl` counts each use in `TimesUsed`, and `WeightOf` reads these counts
 * for later choices.
 */
#include "Tests/Harness/Soak/Walker.h"

#include "Engine/Clock.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

#include <QMouseEvent>

namespace {

// `IsAtMenu` and `WeightOf` compare these keys with literals such as "menu: Play", so a change of
// the format must reach them too.
QString KeyOf(const Control& control)
{
    return control.Window + ": " + control.Name;
}

bool IsAtTable()
{
    return game.Count<Card>() > 0 && !core.Is<OnMainMenu>();
}

} // namespace

Walker::Walker(Dice& dice, Journal& journal, std::function<void(float)> runFor) : _dice(dice), _journal(journal), _runFor(std::move(runFor))
{
}

bool Walker::IsAtMenu(Stage& stage)
{
    const auto isPlayButton = [](const Control& control) { return KeyOf(control) == "menu: Play"; };
    return OnlinePlayer::IsIdleAtMenu() && std::ranges::any_of(ControlsOf(stage.Window), isPlayButton);
}

void Walker::Act(Stage& stage)
{
    _window = &stage.Window;
    // Images come first, because one that appears later could move the controls away from the
    // places read below.
    stage.WaitForImages();
    const auto controls = ControlsOf(*_window);
    const auto isLeaving = CurrentErrand == Errand::ReturnToMenu;
    const auto isSearching = !controls.empty() && controls.back().Window == "search";
    if (!isLeaving && isSearching && !_dice.OneIn(50))
        return _runFor(1);
    // `PlayCard` is the last condition because it sends touches itself. If it returns false, the
    // code below can choose the control that closes the window.
    if (!isLeaving && IsAtTable() && !_dice.OneIn(25) && PlayCard(controls))
        return _runFor(_dice.Between(0.2f, 1));

    // While the player is leaving a table, the back key comes up about once in 4 draws, otherwise
    // about once in 100.
    if (_dice.OneIn(isLeaving && IsAtTable() ? 4 : 100) && (MayQuit || !core.Is<OnMainMenu>())) {
        _journal.Note("back key");
        PressKey(Qt::Key_Back);
    } else if (controls.empty() || _dice.OneIn(50)) {
        _journal.Note("tap anywhere");
        Tap({_dice.Between(0, 1) * _window->width(), _dice.Between(0, 1) * _window->height()});
    } else {
        UseControl(ChooseControl(controls));
    }
    // The draws are nested: 1/8 of these turns end without a wait, 7/8 × 1/20, or about 4%, with a
    // long one, and the rest with a short one.
    _runFor(_dice.OneIn(8) ? 0 : _dice.OneIn(20) ? _dice.Between(3, 12) : _dice.Between(0.4f, 1.6f));
}

/// Taps a card or a Cassino button if it is the player's turn. Returns false if a window must be closed first.
bool Walker::PlayCard(const std::vector<Control>& controls)
{
    const auto closesWindow = [](const Control& control) { return control.Name == "beside it" || control.Name == "Close"; };
    if (std::ranges::any_of(controls, closesWindow))
        return false;
    const auto tapFirst = [&](auto isWanted) {
        if (const auto found = std::ranges::find_if(controls, isWanted); found != controls.end())
            Tap(found->Place);
    };
    const auto tapCard = [&](GameEntity card) {
        const auto* view = InstantiateService::instance().ViewOf(card);
        _journal.Note("card " + NameOf(card));
        // A control belongs to the card if its item lies inside the card's view. Without a view,
        // nothing is tapped.
        tapFirst([view](const Control& control) { return view && view->isAncestorOf(control.Item); });
    };
    const auto pressButton = [&](ChangeTurnMode button) {
        // The names must keep the order of the enum's values, because the value is the index.
        const auto name = QStringList{"Leave it", "Collect", "Build"}[static_cast<int>(button)];
        tapFirst([&](const Control& control) { return control.Name.startsWith(name); });
    };
    const Players::Fingers fingers{.Tap = tapCard, .Press = pressButton};
    if (VelloranMirror::InRoom() && !core.Is<OnlineMatchVsBot>())
        OnlinePlayer::TapTowardsMove(fingers);
    else
        Players::TapRandomly(fingers);
    // This is true even if no control matched, so `Act` then counts the turn as played.
    return true;
}

const Control& Walker::ChooseControl(const std::vector<Control>& controls)
{
    // Controls with the same key share their weight: nine with weight 1 get 1/3 each, 3 in total
    // instead of 9. Otherwise, a long list of equal entries would crowd out single buttons.
    QHash<QString, int> namesakes;
    for (const auto& control : controls)
        ++namesakes[KeyOf(control)];
    std::vector<double> weights;
    for (const auto& control : controls)
        weights.push_back(WeightOf(control) / std::sqrt(namesakes[KeyOf(control)]));
    // The result refers to an element of `controls`, so the vector must outlive it.
    return controls[_dice.Weighted(weights)];
}

double Walker::WeightOf(const Control& control) const
{
    const auto isOneOf = [&](std::initializer_list<const char*> names) { return std::ranges::count(names, control.Name) > 0; };
    const auto closes = isOneOf({"Close", "beside it", "Cancel", "No", "Not now", "Stay", "Home", "Menu", "Continue without internet"});
    // The weight falls slowly and stays above zero: 1 for an unused control, 0.5 after 3 uses, 0.1
    // after 99.
    const auto novelty = 1 / std::sqrt(1.0 + TimesUsed.value(KeyOf(control)));
    if (KeyOf(control) == "close-application: Close" && control.Item->width() > control.Item->height())
        return 0.002;
    // Choose these two games less often, because they are only played against the computer.
    if (isOneOf({"Ridad", "Cassino"}))
        return novelty / 5;
    switch (CurrentErrand) {
    case Errand::ReturnToMenu:
        return KeyOf(control) == "leave-game: Leave" ? 100 : closes ? 10 : isOneOf({"Play"}) ? 0.05 : 1;
    case Errand::PlayOffline:
        if (isOneOf({"Play"}) && control.Window == "menu")
            return 100;
        break;
    case Errand::PlayOnline:
        if (isOneOf({"Play online", "Find an opponent", "Charbarg"}) || control.Item->parentItem()->objectName() == "table-1")
            return control.Name == "Charbarg" && GameModes::CurrentGame() == TypeOfGame::Charbarg ? 0.1 : 50;
        if (isOneOf({"table-"}))
            return 10;
        break;
    case Errand::Browse:
        if (!IsAtTable())
            return isOneOf({"Play"}) ? novelty / 100 : closes ? novelty / 2 : novelty;
    }
    // Browsing at a table also ends here. Leaving is then 100 times less likely than closing a
    // window, so matches can go on.
    return isOneOf({"Leave", "Play"}) ? 0.02 : closes || isOneOf({"Next round"}) ? 2 : novelty;
}

void Walker::UseControl(const Control& control)
{
    constexpr const char* verbs[] = {"tap ", "write in ", "scroll "};
    _journal.Note(verbs[static_cast<int>(control.Is)] + KeyOf(control));
    ++TimesUsed[KeyOf(control)];
    // The vertical range is lopsided, so that lists tend to move towards their end. In a window
    // 1920 high, the drag goes from 640 up to 384 down.
    if (control.Is == Control::Kind::List)
        return Drag(control.Place, {_dice.Between(-1, 1) * _window->width() / 3, _dice.Between(-1, 0.6f) * _window->height() / 3});
    Tap(control.Place, _dice.OneIn(25) ? 1.5f : 0);
    // The tap above must come first, because `Type` writes to whichever item has the focus.
    if (control.Is == Control::Kind::Field) {
        Type();
    } else if (_dice.OneIn(10)) {
        _journal.Note("and again");
        _runFor(_dice.Between(0, 0.2f));
        Tap(control.Place);
    }
}

void Walker::Tap(QPointF place, float secondsHeld)
{
    SendTouch(QEvent::MouseButtonPress, place);
    _runFor(secondsHeld);
    SendTouch(QEvent::MouseButtonRelease, place);
}

void Walker::Drag(QPointF from, QPointF by)
{
    constexpr int moves = 5;
    SendTouch(QEvent::MouseButtonPress, from);
    for (int move = 1; move <= moves; ++move) {
        SendTouch(QEvent::MouseMove, from + by * move / moves);
        _runFor(0.02f);
    }
    SendTouch(QEvent::MouseButtonRelease, from + by);
}

void Walker::Type()
{
    static const QStringList pieces{"a", "Sara", "سلام", "مرحبا", "😀", " ", "0", "-1", "99999999999", "%", "|", "_", "-", "¶", "æ", "┼",
        "§", "\u0651", "\u202e", "<b>", "\"", "\\", "%1", "http://example.org", QString(300, 'w')};
    auto text = _dice.OneOf(KnownTexts);
    // This adds pieces until a one-in-five draw succeeds, so about four on average, but possibly
    // none.
    if (_dice.OneIn(3))
        for (text.clear(); !_dice.OneIn(5);)
            text += _dice.OneOf(pieces);
    _journal.Note("type " + text.left(60));
    // Selecting the old text makes the new text replace it. The focused item may be of a type
    // without this method, so check first.
    if (auto* field = _window->activeFocusItem(); field && field->metaObject()->indexOfMethod("selectAll()") >= 0 && !_dice.OneIn(5))
        QMetaObject::invokeMethod(field, "selectAll");
    PressKey(Qt::Key_unknown, text);
    if (_dice.OneIn(2))
        PressKey(Qt::Key_Return);
}

void Walker::SendTouch(QEvent::Type type, QPointF place)
{
    // Qt separates the button that changed from the buttons held after the event: a move changes
    // none, and a release leaves none held.
    const auto changed = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
    const auto held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
    QMouseEvent event(type, place, _window->mapToGlobal(place), changed, held, Qt::NoModifier);
    // Event timestamps are in milliseconds. Taking them from `Clock` keeps the timing of gestures
    // independent of how fast the test runs.
    event.setTimestamp(static_cast<quint64>(Clock::Now() * 1000));
    QCoreApplication::sendEvent(_window, &event);
}

void Walker::PressKey(int key, const QString& text)
{
    for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier, text);
        QCoreApplication::sendEvent(_window, &event);
    }
}
