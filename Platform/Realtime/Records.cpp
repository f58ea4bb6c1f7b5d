/*
 * Joins key-value pairs into a string and splits such strings again. `Write` escapes nothing, so
 * keys and values must not contain the separators that `Read` is given.
 */
#include "Platform/Realtime/Records.h"

#include <QStringList>

namespace Records {

static QString WithBlanksFor(QString text, QStringView separators)
{
    for (const auto separator : separators)
        text.replace(separator, ' ');
    return text;
}

QString Write(const Properties& properties, QChar betweenPairs, QChar inPair)
{
    QStringList pairs;
    for (const auto& [key, value] : properties.asKeyValueRange())
        pairs += key + inPair + value;
    return pairs.join(betweenPairs);
}

Properties Read(const QString& text, QChar betweenPairs, QChar inPair)
{
    Properties properties;
    // With `=` as `inPair`, `a=1=2` gives `a` the value `1`, because further parts are ignored. If
    // a key occurs twice, the last value wins.
    for (const auto& pair : text.split(betweenPairs))
        if (const auto parts = pair.split(inPair); parts.size() > 1)
            properties[parts[0]] = parts[1];
    return properties;
}

QString BoolText(bool flag)
{
    return flag ? "True" : "False";
}

bool IsTrue(const QString& text)
{
    return text.compare("True", Qt::CaseInsensitive) == 0;
}

QString WithoutPlayerSeparators(QString text)
{
    return WithBlanksFor(std::move(text), u"æ{∩^");
}

QString WithoutRoomSeparators(QString text)
{
    return WithBlanksFor(std::move(text), u"æµ¶");
}

} // namespace Records
