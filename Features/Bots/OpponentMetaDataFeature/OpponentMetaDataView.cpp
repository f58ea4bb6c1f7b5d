/*
 * Shows the opponent's public data on screen. The data arrives as one text in `OpponentMetaData`,
 * is read into an identity, and is then turned into images, labels and a border. The team name is
 * a separate component that can arrive later, so it has its own listener.
 */
#include "Features/Bots/OpponentMetaDataFeature/OpponentMetaDataView.h"

#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Bots/OpponentMetaDataFeature/Opponent.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/LanguageFeature/LanguageService.h"
#include "Features/Economy/CardBackFeature/CardBackService.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Profile/AvatarFeature/AvatarService.h"
#include "Features/Profile/BordersFeature/BordersService.h"
#include "Features/Profile/TitleFeature/TitleService.h"
#include "Features/Progress/MMRFeature/Leagues.h"

#include <algorithm>

/// Null if there is none with this id.
template <class View>
static const View* Find(const std::vector<View>& views, std::optional<int> id)
{
    // An empty optional equals no number, so a missing id gives null. The pointer refers into
    // `views` and is only valid while that vector stays unchanged.
    const auto found = std::ranges::find(views, id, &View::Id);
    return found == views.end() ? nullptr : &*found;
}

/// The texts of people are the same in every language.
static void ShowTyped(TextWidget* label, const QString& text)
{
    if (!label)
        return;
    // A language changer left on the label could replace the typed text later.
    delete LanguageChangerMono::Of(label);
    label->FontFamily = FarsiFontAsset;
    TextReader::ShowFreeText(label, text);
}

void OpponentMetaDataView::Start()
{
    Listen<Added<OpponentMetaData>>(core, [this](CoreEntity opponent) { OnOpponentMetaData(opponent); });
    Listen<Added<OpponentTeamName>>(core, [this](CoreEntity opponent) { ShowTeam(opponent); });
    // The listeners only report later additions, so data that is already there must be shown here.
    if (const auto opponent = core.Holder<OpponentMetaData>())
        OnOpponentMetaData(opponent);
}

void OpponentMetaDataView::OnOpponentMetaData(CoreEntity opponent)
{
    const auto identity = Opponent::Identity::Read(opponent.Get<OpponentMetaData>().Data);
    // An id without a view keeps the image that was shown before.
    if (const auto* avatar = Find(AvatarService::instance().AvatarViews, identity.Avatar))
        Avatar = avatar->MyImage;
    if (const auto* cardBack = Find(CardBackService::instance().CardBackViews, identity.CardBack))
        OpponentCardBackSprite = cardBack->MyImage;
    if (const auto* title = Find(TitleService::instance().TitleViews, identity.Title))
        TextReader::LanguageChanger(TitleText, title->Persian, title->English, title->Arabic);
    // An own border takes precedence over the league, and 0 means that there is none.
    if (identity.Border != 0)
        ShowOwnBorder(identity.Border);
    else if (!identity.League.isEmpty())
        ShowLeague(identity.League, identity.Division);
    Name = identity.Name;
    ShownLevel = identity.Level.toInt();
    emit changed();
    ShowTyped(NameText, identity.Name);
    // Only added team names are listened for, so a name that was removed with the last opponent
    // disappears through this call.
    ShowTeam(opponent);
}

void OpponentMetaDataView::ShowOwnBorder(int id)
{
    if (const auto* border = Find(BordersService::instance().BordersViews, id))
        Border = border->MyImage;
    // Clears the place that an earlier opponent's league may have left.
    ShowTyped(PlaceText, {});
}

void OpponentMetaDataView::ShowLeague(const QString& league, int division)
{
    static const QStringList numerals{"", "I", "II", "III", "IV", "V"};
    if (const auto border = Leagues::BorderOf(league); !border.isEmpty())
        Border = border;
    // In AllStars the number is shown as a place, such as "#12". In other leagues it is a numeral:
    // 4 gives "IV", while 0 or a number above 5 gives an empty text.
    if (league == Leagues::NameOf(RankMode::AllStars) && division != 0)
        ShowTyped(PlaceText, "#" + QString::number(division));
    else
        ShowTyped(PlaceText, numerals.value(division));
}

void OpponentMetaDataView::ShowTeam(CoreEntity opponent)
{
    auto name = opponent.Has<OpponentTeamName>() ? opponent.Get<OpponentTeamName>().TeamName : "Not In a Team";
    // Both forms of the letter yeh are made the same first, so names typed either way look alike.
    name.replace(TextReader::PersianYeh, TextReader::ArabicYeh);
    ShowTyped(TeamText, "<" + KestromUnicodeFixer::FixFromArabicToPersian(name) + ">");
}
