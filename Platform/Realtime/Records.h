#pragma once

#include <QMap>
#include <QString>

/// The string format of rooms and players. A record is a list of fields, joined by a separator. A field can contain properties, which are
/// key-value pairs with separators of their own.
namespace Records {

using Properties = QMap<QString, QString>;

QString Write(const Properties& properties, QChar betweenPairs = u'µ', QChar inPair = u'¶');
/// Parses properties. Skips parts that aren't key-value pairs.
Properties Read(const QString& text, QChar betweenPairs = u'µ', QChar inPair = u'¶');

QString BoolText(bool flag);
bool IsTrue(const QString& text);

// These functions replace separators with spaces, so that a string from a client can't add fields to a record.

QString WithoutPlayerSeparators(QString text);
QString WithoutRoomSeparators(QString text);

} // namespace Records
