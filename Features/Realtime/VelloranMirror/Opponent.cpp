/*
 * Packs a player's public data into one string and unpacks it by position, so `Read` and `Write`
 * must keep the same field order. The questions about the current opponent parse the stored
 * `OpponentMetaData` again on each call, so they follow changes to it at once.
 */
#include "Features/Realtime/VelloranMirror/Opponent.h"

#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QStringList>

/// The separator between the avatar and border ids in an `Identity` string.
static constexpr QChar borderSeparator{0x0651};

static Opponent::Identity CurrentIdentity()
{
    // Without the component, `Read` gets an empty string, and the opponent's name and id come out
    // empty.
    const auto* opponent = core.Find<OpponentMetaData>();
    return Opponent::Identity::Read(opponent ? opponent->Data : QString());
}

namespace Opponent {

Identity Identity::Read(const QString& data)
{
    // Splitting an empty string still gives one empty field, so index 0 exists here and in
    // `avatarAndBorder`. Later fields are read with `value`, which returns an empty string past
    // the end.
    const auto fields = data.split('-');
    const auto avatarAndBorder = fields[0].split(borderSeparator);
    // A league counts only if a division follows it: with exactly seven fields, the seventh is
    // ignored.
    const auto hasDivision = fields.size() > 7;
    return {
        .Avatar = WholeNumber(avatarAndBorder[0]),
        .Border = WholeNumber(avatarAndBorder.value(1)).value_or(0),
        .Title = WholeNumber(fields.value(1)),
        .CardBack = WholeNumber(fields.value(2)),
        .Rating = WholeNumber(fields.value(3)).value_or(0),
        .Level = fields.value(4),
        .Name = fields.value(5),
        .League = hasDivision ? fields[6] : QString(),
        .Division = WholeNumber(fields.value(7)).value_or(0),
        // The id may contain a "-" itself.
        .BackendId = fields.mid(8).join('-'),
    };
}

QString Identity::Write() const
{
    // A missing id is written as 0, so reading the string back gives 0 rather than an empty
    // optional.
    const auto avatarAndBorder = QString::number(Avatar.value_or(0)) + borderSeparator + QString::number(Border);
    return QStringList{avatarAndBorder, QString::number(Title.value_or(0)), QString::number(CardBack.value_or(0)), QString::number(Rating),
        Level, Name, League, QString::number(Division), BackendId}
        .join('-');
}

bool IsPerson()
{
    return GameModes::IsOnlineTable() && !core.Is<OnlineMatchVsBot>();
}

QString Name()
{
    return CurrentIdentity().Name;
}

QString BackendId()
{
    return CurrentIdentity().BackendId;
}

} // namespace Opponent
