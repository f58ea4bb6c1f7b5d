#include "Tests/Harness/Windows/Measures.h"

#include "Features/Common/Widgets/DebugItem.h"
#include "Tests/Harness/Stage.h"

#include <private/qqmldata_p.h>
#include <private/qquickitem_p.h>
#include <QJSValue>

namespace {

// The smallest sizes that can be touched and read, in the scene's units, independent of `Theme`. A touch area needs 7 mm, but 6 mm are
// enough for the short side of a long one.
constexpr double thumbSize = 119;
constexpr double lowThumbSize = 102;
constexpr double smallestText = 28;

struct VisibleItem {
    enum What { Text, Area, Cover };

    What Kind;
    QQuickItem* Item;
    /// The area to which the item is clipped.
    QRectF ClipArea;
    QRectF VisibleArea;
};

std::optional<VisibleItem::What> KindOf(const QQuickItem* item)
{
    if (item->inherits("QQuickText"))
        return VisibleItem::Text;
    if (!item->isEnabled())
        return {};
    if (item->inherits("QQuickMouseArea") && item->property("enabled").toBool())
        return VisibleItem::Area;
    return item->inherits("QQuickMultiPointTouchArea") ? std::optional(VisibleItem::Cover) : std::nullopt;
}

/// Appends the visible texts and enabled touch areas in drawing order, except those inside a `DebugItem`.
void GatherVisible(QQuickItem* item, const QRectF& clipArea, std::vector<VisibleItem>& found)
{
    if (!item->isVisible() || item->opacity() < 0.1 || item->scale() == 0 || qobject_cast<DebugItem*>(item))
        return;
    const auto area = [item, &clipArea] { return item->mapRectToScene(item->boundingRect()) & clipArea; };
    if (const auto kind = KindOf(item))
        found.push_back({*kind, item, clipArea, area()});
    const auto inside = item->clip() ? area() : clipArea;
    for (auto* child : QQuickItemPrivate::get(item)->paintOrderChildItems())
        GatherVisible(child, inside, found);
}

/// Returns whether the item belongs to a badge, or to a face-down card, which ignores taps. Both may be too small to touch.
bool MayBeSmall(const QQuickItem* item)
{
    return (item->objectName() + item->parentItem()->objectName()).startsWith("Badge")
        || item->parentItem()->property("isFaceDown").toBool();
}

/// Returns whether the item's parent is inside the clip area. Otherwise, the player may have to scroll to it.
bool IsFullyVisible(const VisibleItem& seen)
{
    const auto* picture = seen.Item->parentItem();
    return seen.ClipArea.adjusted(-1, -1, 1, 1).contains(picture->mapRectToScene(picture->boundingRect()));
}

/// Returns the width of the widest part of `area` that isn't covered by the areas in `above`, measured at five heights.
double FreeWidth(const QRectF& area, std::vector<QRectF> above)
{
    std::ranges::sort(above, {}, [](const QRectF& other) { return other.left(); });
    double widest = 0;
    for (const auto share : {0.1, 0.3, 0.5, 0.7, 0.9}) {
        const auto height = area.top() + share * area.height();
        auto left = area.left();
        for (const auto& other : above) {
            if (other.top() > height || other.bottom() < height)
                continue;
            widest = std::max(widest, std::min(other.left(), area.right()) - left);
            left = std::max(left, other.right());
        }
        widest = std::max(widest, area.right() - left);
    }
    return widest;
}

QRectF Transposed(const QRectF& area)
{
    return {area.y(), area.x(), area.height(), area.width()};
}

QSizeF FreeSize(const QRectF& area, std::vector<QRectF> above)
{
    const auto width = FreeWidth(area, above);
    std::ranges::transform(above, above.begin(), Transposed);
    return {width, FreeWidth(Transposed(area), above)};
}

/// Returns the size at which the text is drawn. It is smaller than the requested font size if the text has shrunk to fit.
double DrawnSize(const QQuickItem* text)
{
    const auto size = text->property("fontInfo").value<QJSValue>().property("pixelSize").toNumber();
    return size * text->mapRectToScene({0, 0, 1, 1}).height();
}

/// Returns the QML file and line where the item is used, and its own or an ancestor's text or object name.
QString Describe(const QQuickItem* item)
{
    QString place;
    QString text;
    for (; item && (place.isEmpty() || text.isEmpty()); item = item->parentItem()) {
        const auto* data = QQmlData::get(item);
        if (place.isEmpty() && data && data->outerContext)
            place = data->outerContext->url().fileName() + ':' + QString::number(data->lineNumber);
        for (const auto* name : {"english", "text", "objectName"})
            if (text.isEmpty())
                text = item->property(name).toString();
    }
    return place + " \"" + text.left(40) + '"';
}

} // namespace

QStringList FindTooSmallItems(const Stage& stage)
{
    std::vector<VisibleItem> items;
    GatherVisible(stage.Window.contentItem(), stage.Window.contentItem()->boundingRect(), items);
    const auto units = 1080.0 / stage.Window.width();
    QStringList found;
    std::vector<QRectF> above;
    for (const auto& item : items | std::views::reverse) {
        if (item.VisibleArea.isEmpty())
            continue;
        if (item.Kind == VisibleItem::Text) {
            const auto size = DrawnSize(item.Item) * units;
            if (size < smallestText - 0.5 && item.Item->property("contentWidth").toDouble() > 0)
                found << QString("%1 is written in %2").arg(Describe(item.Item)).arg(size);
            continue;
        }
        if (item.Kind == VisibleItem::Area && IsFullyVisible(item) && !MayBeSmall(item.Item)) {
            const auto size = FreeSize(item.VisibleArea, above) * units;
            const auto [low, high] = std::minmax({size.width(), size.height()});
            const auto isLong = high >= 2 * lowThumbSize;
            if (low > 0 && low < (isLong ? lowThumbSize : thumbSize) - 0.5)
                found << QString("%1 takes taps on %2 × %3").arg(Describe(item.Item)).arg(size.width()).arg(size.height());
        }
        // The player can't reach the items behind a window.
        if (item.Kind == VisibleItem::Cover && item.VisibleArea.contains(stage.Window.contentItem()->boundingRect()))
            break;
        above.push_back(item.VisibleArea);
    }
    return found;
}

static void GatherTooFine(const QQuickItem* item, double unitsAPixel, QStringList& found)
{
    if (!item->isVisible() || item->scale() == 0)
        return;
    if (item->inherits("QQuickImage")) {
        const auto drawn = item->implicitWidth();
        const auto seen = item->mapRectToScene({0, 0, item->property("paintedWidth").toDouble(), 0}).width() * unitsAPixel;
        if (drawn > 2.2 * seen && seen > 1)
            found << QString("%1 is drawn %2 wide for %3").arg(Describe(item)).arg(drawn).arg(seen);
    }
    for (const auto* child : item->childItems())
        GatherTooFine(child, unitsAPixel, found);
}

QStringList FindOversizedImages(const Stage& stage)
{
    QStringList found;
    GatherTooFine(stage.Window.contentItem(), 1080.0 / stage.Window.width(), found);
    return found;
}
