/*
 * Rebuilds all rows whenever a badge is added or removed. Taps travel through `core` as
 * `BadgeClicked`, so the view of the other player hears them and hides its own description.
 */
#include "Features/Profile/BadgesFeature/BadgesView.h"

#include "Features/Profile/BadgesFeature/BadgesService.h"

void BadgesView::Start()
{
    Listen<Added<Badge>, Removed<Badge>>(core, [this] { Refresh(); });
    Listen<Added<BadgeClicked>>(core, [this](CoreEntity clicked) {
        if (clicked.Get<Badge>().Owner != Owner())
            HideDescription();
    });
    // Shows the badges that existed before the view began to listen.
    Refresh();
}

void BadgesView::OnClicked(int id)
{
    BadgesService::FindBadge(static_cast<BadgeType>(id), Owner()).Set<BadgeClicked>();
    _description = ShowDescriptionForAWhile(id);
}

void BadgesView::Refresh()
{
    QList<QVariantMap> rows;
    for (const auto badge : BadgesService::BadgesOf(Owner())) {
        const auto& [type, owner, extraData] = badge.Get<Badge>();
        rows += BadgesService::PresentationOf(type, extraData);
        // `OnClicked` gets this number back and casts it to the type.
        rows.last()["id"] = static_cast<int>(type);
    }
    _badges.Show(rows);
}

void BadgesView::ShowDescriptionOf(int id)
{
    _described = id;
    emit describedChanged();
}

Routine BadgesView::ShowDescriptionForAWhile(int id)
{
    ShowDescriptionOf(id);
    co_await Seconds(3);
    HideDescription();
}
