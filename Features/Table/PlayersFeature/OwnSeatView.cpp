#include "Features/Table/PlayersFeature/OwnSeatView.h"

#include "Features/Profile/AvatarFeature/AvatarService.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/BordersService.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Leagues.h"
#include "Features/Table/StartGameFeature/Components.h"

template <class Worn, class View>
static QUrl PictureOfWorn(const std::vector<View>& views, const QUrl& otherwise)
{
    const auto* worn = core.Find<Worn>();
    const auto found = worn ? std::ranges::find(views, worn->Index, &View::Id) : views.end();
    return found == views.end() ? otherwise : found->MyImage;
}

void OwnSeatView::Start()
{
    Listen<Added<StartGame>>(game, [this] { Show(); });
    Show();
}

void OwnSeatView::Show()
{
    const auto& avatars = AvatarService::instance().AvatarViews;
    const auto league = core.Has<MyRankMode>() ? core.Get<MyRankMode>().Mode : RankMode::Bronze;
    const auto levels = core.All<Level>();
    _name = core.Has<MyName>() ? core.Get<MyName>().Value : QString();
    _avatar = PictureOfWorn<MyAvatarComponent>(avatars, avatars.front().MyImage);
    _border = PictureOfWorn<MyBordersComponent>(BordersService::instance().BordersViews, Leagues::BorderOf(Leagues::NameOf(league)));
    _level = levels.empty() ? 0 : levels.front().Get<Level>().value;
    emit changed();
}
