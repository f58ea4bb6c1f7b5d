/*
 * Copies the opponent's details from the core context into the properties that QML displays. The
 * details arrive as two components, the encoded data and the team name, and each has its own
 * listener. Both paths end in `ShowTeam`, which sends the one signal that all the properties
 * share.
 */
#include "Features/Table/PlayersFeature/OpponentMetaDataView.h"

#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"

#include <algorithm>

void OpponentMetaDataView::Start()
{
    Listen<Added<OpponentMetaData>>(core, [this](CoreEntity opponent) { OnOpponentMetaData(opponent); });
    Listen<Added<OpponentTeamName>>(core, [this](CoreEntity opponent) { ShowTeam(opponent); });
    // The data may have arrived before this view existed, in which case the listener alone would
    // miss it.
    if (const auto opponent = core.Holder<OpponentMetaData>())
        OnOpponentMetaData(opponent);
}

void OpponentMetaDataView::OnOpponentMetaData(CoreEntity opponent)
{
    constexpr int noItem = -1;
    const auto identity = Opponent::Identity::Read(opponent.Get<OpponentMetaData>().Data);
    // An id that is missing from the data becomes -1 and takes the same path as an unknown id: a
    // lookup without a result leaves the property untouched.
    if (const auto* avatar = Catalogue::Find(ItemKind::Avatar, identity.Avatar.value_or(noItem)))
        Avatar = avatar->MyImage;
    if (const auto* cardBack = Catalogue::Find(ItemKind::CardBack, identity.CardBack.value_or(noItem)))
        OpponentCardBackSprite = cardBack->MyImage;
    if (const auto* title = Catalogue::Find(ItemKind::Title, identity.Title.value_or(noItem)))
        Title = title->Name;
    // A border that the opponent has chosen takes precedence over the border of their league. The
    // id 0 means that none is chosen.
    if (identity.Border != 0)
        ShowWornBorder(identity.Border);
    else if (!identity.League.isEmpty())
        ShowLeague(identity.League, identity.Division);
    Name = identity.Name;
    ShownLevel = identity.Level.toInt();
    // Has to come last, since its signal makes QML read the values set above.
    ShowTeam(opponent);
}

void OpponentMetaDataView::ShowWornBorder(int id)
{
    if (const auto* border = Catalogue::Find(ItemKind::Border, id))
        Border = border->MyImage;
    Division.clear();
}

void OpponentMetaDataView::ShowLeague(const QString& league, int division)
{
    // The empty first entry lets the division serve as the index, so 4 gives "IV". `value` returns
    // an empty string for a number outside the list, such as 6.
    static const QStringList numerals{"", "I", "II", "III", "IV", "V"};
    if (const auto border = Leagues::BorderOf(league); !border.isEmpty())
        Border = border;
    if (league == Leagues::NameOf(RankMode::AllStars) && division != 0)
        Division = "#" + QString::number(division);
    else
        Division = numerals.value(division);
}

// Also runs alone when the team name comes later than the other data. Until then, the placeholder
// is shown.
void OpponentMetaDataView::ShowTeam(CoreEntity opponent)
{
    Team = "<" + (opponent.Has<OpponentTeamName>() ? opponent.Get<OpponentTeamName>().TeamName : "Not In a Team") + ">";
    emit changed();
}
