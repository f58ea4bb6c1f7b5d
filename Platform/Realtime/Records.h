#pragma once

#include <QMap>
#include <QString>

/// The text format of rooms and players. A record is a list of fields with a separator between them. A field can contain properties, which
/// have a separator between pairs and another one between key and value.
namespace Records {

using Properties = QMap<QString, QString>;

QString Write(const Properties& properties, QChar betweenPairs = u'µ', QChar inPair = u'¶');
/// Parses properties. Parts that aren't a key with a value are skipped.
Properties Read(const QString& text, QChar betweenPairs = u'µ', QChar inPair = u'¶');

QString BoolText(bool flag);
bool IsTrue(const QString& text);

// These put spaces in place of separators, so that a string from a client can't add fields to a record.

QString WithoutPlayerSeparators(QString text);
QString WithoutRoomSeparators(QString text);

} // namespace Records
