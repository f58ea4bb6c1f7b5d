/*
 * Finds the points of a window at which a touch has an effect, using the tree of items instead of
 * a picture. `GatherTouchAreas` flattens the tree into a list of clipped areas in drawing order.
 * `ControlsOf` then compares each area with those after it, which lie above it, and keeps it if a
 * point is free. Areas that merely block touches stay in the list until then, because they still
 * cover what is behind them.
 */
#include "Tests/Harness/Soak/Controls.h"

#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

namespace {

struct Area {
    Control::Kind Is;
    QQuickItem* Item;
    QRectF VisibleArea;
};

// Matches classes by name, which works without Qt's private headers. A list that can't be scrolled
// at the moment counts as no control.
std::optional<Control::Kind> KindOfControl(const QQuickItem* item)
{
    if (item->acceptedMouseButtons() == Qt::NoButton)
        return {};
    if (item->inherits("QQuickFlickable"))
        return item->property("interactive").toBool() ? std::optional(Control::Kind::List) : std::nullopt;
    if (item->inherits("QQuickTextEdit") || item->inherits("QQuickTextInput"))
        return Control::Kind::Field;
    // `MouseArea` has an `enabled` property of its own, which the call of `isEnabled` in
    // `GatherTouchAreas` doesn't see.
    if ((item->inherits("QQuickMouseArea") || item->inherits("QQuickMultiPointTouchArea")) && item->property("enabled").toBool())
        return Control::Kind::Button;
    return {};
}

/// Returns whether the area responds to touch. A touch area without signal handlers only blocks touches on the items behind it.
bool RespondsToTaps(const Area& area)
{
    // `isSignalConnected` is protected in `QObject`. The using declaration makes it possible to
    // take its address and call it on another object.
    struct Access : QObject {
        using QObject::isSignalConnected;
    };
    constexpr std::array taps{"clicked(QQuickMouseEvent*)", "doubleClicked(QQuickMouseEvent*)", "pressed(QQuickMouseEvent*)",
        "released(QQuickMouseEvent*)", "pressAndHold(QQuickMouseEvent*)", "released(QList<QObject*>)"};
    const auto isHeard = [&](const char* signal) {
        const auto* type = area.Item->metaObject();
        // A class has only some of these signals. For the others, the index is -1, and the
        // resulting invalid method counts as not connected.
        return (area.Item->*&Access::isSignalConnected)(type->method(type->indexOfSignal(signal)));
    };
    return area.Is != Control::Kind::Button || std::ranges::any_of(taps, isHeard);
}

/// Appends the item's visible and enabled touch areas in drawing order. Also lays out the items, because a test doesn't draw them.
void GatherTouchAreas(QQuickItem* item, QRectF clip, std::vector<Area>& areas)
{
    if (!item->isVisible() || !item->isEnabled())
        return;
    item->ensurePolished();
    const auto visibleArea = [&] { return item->mapRectToScene({0, 0, item->width(), item->height()}) & clip; };
    if (const auto kind = KindOfControl(item); kind && !visibleArea().isEmpty())
        areas.push_back({*kind, item, visibleArea()});
    // Only clipping items narrow the area for their children. Children of other items may extend
    // beyond their parent.
    if (item->clip())
        clip = visibleArea();
    auto children = item->childItems();
    // The sort has to be stable, because siblings with equal `z` are drawn in child order.
    if (!std::ranges::is_sorted(std::as_const(children), {}, &QQuickItem::z))
        std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto* child : std::as_const(children))
        GatherTouchAreas(child, clip, areas);
}

std::optional<QPointF> UncoveredPointOf(const Area& area, std::span<const Area> above)
{
    // An area of 200 by 50 at (100, 200) is tried at (200, 225), (120, 205), (280, 245) and (104,
    // 225). If all four are covered, the area counts as covered.
    for (const auto share : {QPointF(0.5, 0.5), QPointF(0.1, 0.1), QPointF(0.9, 0.9), QPointF(0.02, 0.5)}) {
        const auto place
            = area.VisibleArea.topLeft() + QPointF(share.x() * area.VisibleArea.width(), share.y() * area.VisibleArea.height());
        const auto covers = [&](const Area& other) {
            // Items inside a list don't cover it, because a drag that begins on them still scrolls
            // the list.
            return other.VisibleArea.contains(place) && !(area.Is == Control::Kind::List && area.Item->isAncestorOf(other.Item));
        };
        if (std::ranges::none_of(above, covers))
            return place;
    }
    return {};
}

QString EnglishTextIn(const QQuickItem* item, int depth)
{
    for (const auto* child : item->childItems()) {
        if (const auto* words = qobject_cast<const LanguageChangerMono*>(child))
            return words->MyEnglishString;
        if (const auto text = depth > 0 && child->isVisible() ? EnglishTextIn(child, depth - 1) : QString(); !text.isEmpty())
            return text;
    }
    return {};
}

// The item must have a parent. The first name that isn't empty wins: the item's own, the parent's,
// the parent's English text, a text found inside the parent, and last the parent's class. For
// example, "QQuickRectangle_QML_12" becomes "Rectangle".
QString NameOfControl(const QQuickItem* item)
{
    static const QRegularExpression ownPart("_QML.*|^QQuick|[\\d,]+");
    const auto* owner = item->parentItem();
    auto name = item->objectName();
    for (const auto& other : {owner->objectName(), owner->property("english").toString()})
        name = name.isEmpty() ? other : name;
    if (owner->property("canBeClosed").isValid())
        return "beside it";
    if (name.isEmpty())
        name = EnglishTextIn(owner, 3).left(30);
    if (name.isEmpty())
        name = owner->metaObject()->className();
    return name.remove(ownPart);
}

QString WindowOfControl(const QQuickItem* item)
{
    for (; item; item = item->parentItem())
        if (item->objectName() == "menu" || (qobject_cast<const MyCustomPanel*>(item) && !item->objectName().isEmpty()))
            return item->objectName();
    return "scene";
}

} // namespace

std::vector<Control> ControlsOf(QQuickWindow& window)
{
    std::vector<Area> areas;
    GatherTouchAreas(window.contentItem(), QRectF({}, window.size()), areas);
    std::vector<Control> controls;
    for (std::span<const Area> rest = areas; !rest.empty(); rest = rest.subspan(1)) {
        const auto& area = rest.front();
        if (const auto place = UncoveredPointOf(area, rest.subspan(1)); place && RespondsToTaps(area))
            controls.push_back({area.Is, area.Item, *place, WindowOfControl(area.Item), NameOfControl(area.Item)});
    }
    return controls;
}
