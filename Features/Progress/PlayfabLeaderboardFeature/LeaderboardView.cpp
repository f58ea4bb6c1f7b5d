#include "Features/Progress/PlayfabLeaderboardFeature/LeaderboardView.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

namespace {

using Board = LeaderboardBrowsingPage;

QVariantMap RowOf(const PlayFab::PlayerLeaderboardEntry& entry, const QString& worn)
{
    const auto isMine = entry.PlayFabId == BackendService::LocalId();
    auto name = entry.DisplayName;
    auto looks = Looks::Worn::Read(worn);
    if (isMine) {
        name = core.Has<MyName>() ? core.Get<MyName>().Value : name;
        looks = {ValueOf<MyAvatar>(), ValueOf<MyTitle>()};
    }
    return {
        {"id", entry.PlayFabId},
        {"isMine", isMine},
        {"rank", BackendStatisticService::RankOf(entry)},
        {"name", name.isEmpty() ? Words{"ناشناس", "Unknown Player", "لاعب مجهول"}.InCurrentLanguage() : name},
        {"score", entry.StatValue},
        {"avatar", Looks::AvatarOf(looks.Avatar)},
        {"title", Looks::TitleOf(looks.Title).ToVariant()},
        {"border", isMine ? Looks::MyBorder() : Looks::BorderOf(looks.Border)},
    };
}

} // namespace

void LeaderboardView::Start()
{
    BoardView::Start();
    Listen<Added<OnLeaderboardClicked>>(core, [this](CoreEntity click) { TurnTo(click.Get<OnLeaderboardClicked>().Page); });
}

void BoardView::Start()
{
    Listen<Added<CurrentLeaderboardBrowsingPage>>(core, [this](CoreEntity board) { Take(board.Get<CurrentLeaderboardBrowsingPage>()); });
    Listen<Added<LeaderboardLoading>, Removed<LeaderboardLoading>>(core, [this] { emit changed(); });
}

void LeaderboardView::OnOpened()
{
    core.Replace<OnLeaderboardClicked>(_page);
}

void LeaderboardView::OnLeaderboardFootersClicked(int tab)
{
    core.Replace<OnLeaderboardClicked>(tab == 0 ? Board::WeeklyMMR_V3 : tab == 1 ? Board::MMRS5 : Board::Online_GameWon);
}

int LeaderboardView::Tab() const
{
    return _page == Board::WeeklyMMR_V3 ? 0 : _page == Board::MMRS5 ? 1 : 2;
}

int LeaderboardView::Button() const
{
    return _page == Board::GiftsGiven ? 1 : _page == Board::CurrentLevel ? 2 : 0;
}

void LeaderboardView::TurnTo(LeaderboardBrowsingPage page)
{
    if (page == _page || page == Board::TotalChatRoomMiniGameWon)
        return;
    _page = page;
    emit turned();
    ShowNoBoard();
}

void LeaderboardView::Take(const CurrentLeaderboardBrowsingPage& board)
{
    if (board.Page == Board::TotalChatRoomMiniGameWon)
        return;
    _page = board.Page;
    emit turned();
    const auto rank = OwnRank(board.MyResult);
    if (rank && _page == Board::WeeklyMMR_V3)
        core.Replace<WeeklyMMRPositionOnServer>(*rank);
    if (rank && _page == Board::MMRS5)
        core.Replace<MyPositionOnServer>(*rank);
    ShowBoard(board);
}

void BoardView::ShowBoard(const CurrentLeaderboardBrowsingPage& board)
{
    _board = board;
    for (const auto& entry : board.OthersResult.Leaderboard) {
        if (entry.Profile.AvatarUrl.count('|') >= 2)
            _worn[entry.PlayFabId] = entry.Profile.AvatarUrl;
        else
            GetPlayerProfile(entry.PlayFabId);
    }
    Show();
}

void BoardView::ShowNoBoard()
{
    _board.reset();
    Show();
}

void BoardView::GetPlayerProfile(const QString& playFabId)
{
    BackendService::GetPlayerProfile({playFabId}, [view = QPointer(this), playFabId](const auto& answer) {
        if (!view)
            return;
        view->_worn[playFabId] = answer.PlayerProfile.AvatarUrl;
        view->Show();
    });
}

void BoardView::Show()
{
    QList<QVariantMap> others;
    QList<QVariantMap> mine;
    if (_board) {
        for (const auto& entry : _board->OthersResult.Leaderboard)
            others << RowOf(entry, _worn.value(entry.PlayFabId));
        // The player's place is taken from the list if he stands there: the other answer doesn't know a leader without points, and
        // at Nakama may know no rank.
        const auto listed = std::ranges::find_if(others, [](const QVariantMap& row) { return row["isMine"].toBool(); });
        if (listed != others.end())
            mine << *listed;
        else if (const auto entry = BackendStatisticService::OwnEntry(_board->MyResult))
            mine << RowOf(*entry, {});
    }
    _others.Show(others);
    _mine.Show(mine);
    emit changed();
}
