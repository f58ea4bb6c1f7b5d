#pragma once

#include <QMap>
#include <QString>

/// The texts in which rooms and players travel: fields between one separator, and among them properties, pairs between
/// one separator, key and value around another.
namespace Records {

using Properties = QMap<QString, QString>;

QString Write(const Properties& properties, QChar betweenPairs = u'µ', QChar inPair = u'¶');
/// Skips everything that isn't a pair.
Properties Read(const QString& text, QChar betweenPairs = u'µ', QChar inPair = u'¶');

QString BoolText(bool flag);
bool IsTrue(const QString& text);

// What a client has written must not tear the record that it goes into: its separators become blanks.

QString WithoutPlayerSeparators(QString text);
QString WithoutRoomSeparators(QString text);

} // namespace Records
