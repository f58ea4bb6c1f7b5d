/*
 * Loads the title's settings from a text file with sections, and calculates the weekly dates and
 * prizes. Title data is stored in two copies, one for each side, which can be changed separately
 * or together. Placeholders stay in the stored text and are only filled in by `Data`, so its
 * results follow the server's current date, ports and host.
 */
#include "Server/Title.h"

#include "Server/LocalServer.h"

#include <QFile>
#include <QRegularExpression>
#include <stdexcept>

namespace Local {

namespace {

/// Returns the lines of the file without comments. Each indented line is joined to the one above it.
QStringList ReadLines(const QString& path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error("cannot read " + path.toStdString());
    QStringList lines;
    for (const auto& line : QString::fromUtf8(file.readAll()).split('\n')) {
        const auto text = line.trimmed();
        if (text.isEmpty() || text.startsWith(';'))
            continue;
        // Parts are joined without a space: `a = [1,` followed by an indented `2]` becomes `a =
        // [1,2]`. Blank lines and comments in between don't break the connection.
        if (line[0].isSpace() && !lines.isEmpty())
            lines.last() += text;
        else
            lines.append(text);
    }
    return lines;
}

QString DateText(QDate today, const QString& unit, int offset, const QString& format)
{
    auto date = today.addDays(offset);
    // Weeks begin on Monday. On Wednesday the 15th, an offset of 1 adds 1 - 3 + 7 = 5 days, which
    // gives Monday the 20th. For months, the date goes back to the 1st before months are added, so
    // the length of a month doesn't matter.
    if (unit == "week")
        date = today.addDays(1 - today.dayOfWeek() + 7 * offset);
    else if (unit == "month")
        date = today.addDays(1 - today.day()).addMonths(offset);
    const auto start = date.startOfDay(Qt::UTC);
    return format == "unix" ? QString::number(start.toSecsSinceEpoch()) : start.toString(format);
}

QList<int> IndexesOf(Side side)
{
    // Apart from `Both`, the values of `Side` are used as indexes of `_data`, so they must be 0
    // and 1.
    return side == Side::Both ? QList<int>{0, 1} : QList<int>{static_cast<int>(side)};
}

} // namespace

Title::Title(const LocalServer& server, const QString& path) : _server(server)
{
    QString section;
    for (const auto& line : ReadLines(path)) {
        if (line.startsWith('['))
            section = line;
        else if (line.contains('='))
            ApplyLine(section, line.section('=', 0, 0).trimmed(), line.section('=', 1).trimmed());
        else
            throw std::runtime_error("a line of the title has no '=': " + line.toStdString());
    }
}

void Title::ApplyLine(const QString& section, const QString& key, const QString& value)
{
    if (section == "[TitleData]")
        Set(key, value);
    else if (section == "[Statistics]")
        Statistics.insert(key, value);
    else if (section == "[Currencies]")
        Currencies.insert(key, value);
    else if (section == "[Stores]")
        Stores.insert(key, value);
    else if (auto item = Json::Read(value.toUtf8()); section == "[Catalog]" && item.IsObject())
        Catalog.append(item.Set("ItemId", key));
    else
        throw std::runtime_error("the title's " + key.toStdString() + " does not fit into " + section.toStdString());
}

QHash<QString, QString> Title::Data(Side side) const
{
    // For `Both`, this reads the first copy only.
    auto data = _data[IndexesOf(side).first()];
    for (auto& value : data)
        value = FillPlaceholders(value);
    return data;
}

QString Title::FillPlaceholders(QString value) const
{
    static const QRegularExpression placeholder(R"(\{(day|week|month|port)([+-]\d+)?:([^}]+)\})");
    // Searches again after each replacement, because the new text shifts the positions. For
    // example, `{day-1:unix}` becomes the start of yesterday in UTC, in seconds. Without an
    // offset, `toInt` returns 0, which means the current day, week or month.
    for (auto found = placeholder.match(value); found.hasMatch(); found = placeholder.match(value)) {
        const auto kind = found.captured(1), offset = found.captured(2), format = found.captured(3);
        const auto text = kind == "port" ? QString::number(_server.Port(format.toUShort()))
                                         : DateText(_server.Now().date(), kind, offset.toInt(), format);
        value.replace(found.capturedStart(), found.capturedLength(), text);
    }
    return value.replace("{host}", _server.Host());
}

void Title::Set(const QString& key, const QString& value, Side side)
{
    for (const auto index : IndexesOf(side))
        _data[index].insert(key, value);
}

void Title::Remove(const QString& key, Side side)
{
    for (const auto index : IndexesOf(side))
        _data[index].remove(key);
}

void Title::Clear(Side side)
{
    for (const auto index : IndexesOf(side))
        _data[index].clear();
}

QDateTime EndOfWeek(const QDateTime& now)
{
    // This is the next Monday at 0:00 UTC: 7 days ahead on a Monday, 1 day ahead on a Sunday.
    return now.date().addDays(8 - now.date().dayOfWeek()).startOfDay(Qt::UTC);
}

qint64 WeekNumber(const QDateTime& now)
{
    // Unix time began on a Thursday, day 0. The week of that day ends on day 4, and 4 / 7 is 0.
    // From that Monday on, the end is day 11, which gives 1, so the number changes exactly when a
    // new week begins.
    return EndOfWeek(now).toSecsSinceEpoch() / (7 * 24 * 3600);
}

QString WeeklyPrize(qsizetype place, const QDateTime& now)
{
    // Places count from 1. The first three have their own products, 7001 to 7003, places 4 to 10
    // share 7004, and all later ones get 7011.
    const auto productId = place <= 3 ? 7000 + place : place <= 10 ? 7004 : 7011;
    return QString("ShopProduct-%1-%2").arg(productId).arg(WeekNumber(now));
}

} // namespace Local
