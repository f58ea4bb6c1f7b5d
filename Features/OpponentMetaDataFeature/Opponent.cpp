#include "Features/OpponentMetaDataFeature/Opponent.h"

#include "Features/OpponentMetaDataFeature/Components.h"

#include <QStringList>

static QStringList Fields()
{
    const auto* opponent = core.Find<OpponentMetaData>();
    return opponent ? opponent->Data.split('-') : QStringList();
}

QString Opponent::Name()
{
    return Fields().value(5);
}

/// The last field. The id may hold the separator itself.
QString Opponent::BackendId()
{
    return Fields().mid(8).join('-');
}
