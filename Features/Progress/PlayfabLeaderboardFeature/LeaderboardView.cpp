/*
 * Turns loaded leaderboards into rows for QML and keeps the window's tabs in step with the
 * selection on `core`. Opening the window or clicking a tab only replaces `OnLeaderboardClicked`.
 * The result arrives later as `CurrentLeaderboardBrowsingPage` and passes through `ApplyBoard` and
 * `ShowBoard` to `ShowRows`. Missing looks are requested for each player, and the rows are built
 * again with each answer.
 */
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
constexpr auto boardShownInChatRooms = Board::TotalChatRoomMiniGameWon;

QVariantMap RowOf(const PlayFab::PlayerLeaderboardEntry& entry, const QString& wornLooks)
{
    const auto isMine = entry.PlayFabId == BackendService::LocalId();
    auto name = entry.DisplayName;
    auto looks = Looks::WornIds::FromAvatarUrl(wornLooks);
    // The player's own name and looks come from local components instead of the entry. Callers can
    // therefore pass empty `wornLooks` for the player's own row, as `MyRowIfRanked` does.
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
        {"avatar", Looks::AvatarImage(looks.Avatar)},
        {"title", Looks::TitleName(looks.Title).ToVariant()},
        {"border", isMine ? Looks::MyBorder() : Looks::BorderImage(looks.Border)},
    };
}

/// Returns the player's row, or nothing if they aren't on the leaderboard. Prefers the row in `leaders`, because `myResult` may lack the
/// player's rank.
QList<QVariantMap> MyRowIfRanked(const QList<QVariantMap>& leaders, const PlayFab::GetLeaderboardAroundPlayerResult& myResult)
{
    const auto mine = std::ranges::find_if(leaders, [](const QVariantMap& row) { return row["isMine"].toBool(); });
    if (mine != leaders.end())
        return QList{*mine};
    const auto entry = BackendStatisticService::OwnEntry(myResult);
    return entry ? QList{RowOf(*entry, {})} : QList<QVariantMap>();
}

} // namespace

void LeaderboardView::Start()
{
    BoardView::Start();
    // The page follows the component rather than the click, so a selection made elsewhere moves
    // the tabs too.
    Listen<Added<OnLeaderboardClicked>>(core, [this](CoreEntity click) { TurnToPage(click.Get<OnLeaderboardClicked>().Page); });
}

void BoardView::Start()
{
    Listen<Added<CurrentLeaderboardBrowsingPage>>(
        core, [this](CoreEntity board) { ApplyBoard(board.Get<CurrentLeaderboardBrowsingPage>()); });
    Listen<Added<LeaderboardLoading>, Removed<LeaderboardLoading>>(core, [this] { emit changed(); });
}

void LeaderboardView::OnOpened()
{
    // Replaced even if the page is the same, so each opening loads the leaderboard again.
    core.Replace<OnLeaderboardClicked>(_page);
}

void LeaderboardView::OnLeaderboardFootersClicked(int tab)
{
    // Any tab other than `Week` and `Season` selects the wins, so going back to `AllTime` doesn't
    // restore an earlier choice of gifts or level.
    core.Replace<OnLeaderboardClicked>(tab == Week ? Board::WeeklyMMR_V3 : tab == Season ? Board::MMRS5 : Board::Online_GameWon);
}

int LeaderboardView::CurrentTab() const
{
    return _page == Board::WeeklyMMR_V3 ? Week : _page == Board::MMRS5 ? Season : AllTime;
}

int LeaderboardView::CurrentAllTimeTab() const
{
    // Also returns `Wins` while a weekly or seasonal leaderboard is selected.
    return _page == Board::GiftsGiven ? Gifts : _page == Board::CurrentLevel ? Level : Wins;
}

void LeaderboardView::TurnToPage(LeaderboardBrowsingPage page)
{
    // Selecting the same page again keeps its rows visible during the reload. A different page
    // clears them at once, so that the old rows don't appear under the new tab.
    if (page == _page || page == boardShownInChatRooms)
        return;
    _page = page;
    emit pageTurned();
    ShowNoBoard();
}

void LeaderboardView::ApplyBoard(const CurrentLeaderboardBrowsingPage& board)
{
    if (board.Page == boardShownInChatRooms)
        return;
    // Taken from the loaded board itself, so that tabs and rows match even if `TurnToPage` hasn't
    // run for this page.
    _page = board.Page;
    emit pageTurned();
    // Without a rank, the last known position stays in place.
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
        const auto& wornIds = entry.Profile.AvatarUrl;
        // Three ids need two separators: "3|7|2" is used as it is, while "3|7" has only one and
        // leads to a profile request.
        const auto hasAvatarTitleAndBorder = wornIds.count('|') >= 2;
        if (hasAvatarTitleAndBorder)
            _wornLooks[entry.PlayFabId] = wornIds;
        else
            GetPlayerProfile(entry.PlayFabId);
    }
    ShowRows();
}

void BoardView::ShowNoBoard()
{
    _board.reset();
    ShowRows();
}

void BoardView::GetPlayerProfile(const QString& playFabId)
{
    // The answer can arrive after the view is destroyed, when the `QPointer` is null. It can also
    // arrive after a page change. That is fine, because looks are stored by player and `ShowRows`
    // only uses the entries of the current board.
    const auto showLooks = [view = QPointer(this), playFabId](const auto& answer) {
        if (!view)
            return;
        view->_wornLooks[playFabId] = answer.PlayerProfile.AvatarUrl;
        view->ShowRows();
    };
    BackendService::GetPlayerProfile({playFabId}, showLooks);
}

// Rebuilds both lists from `_board` and `_wornLooks`, so callers must update these first. Without
// a board, both lists become empty. Players whose looks haven't arrived yet are shown with an
// empty string of ids until then.
void BoardView::ShowRows()
{
    QList<QVariantMap> leaders;
    QList<QVariantMap> myRowIfRanked;
    if (_board) {
        for (const auto& entry : _board->OthersResult.Leaderboard)
            leaders << RowOf(entry, _wornLooks.value(entry.PlayFabId));
        myRowIfRanked = MyRowIfRanked(leaders, _board->MyResult);
    }
    _others.Show(leaders);
    _mine.Show(myRowIfRanked);
    emit changed();
}
