#pragma once

#include "Server/Nakama/NakamaPart.h"

#include <QRegularExpression>

/// Checks and conversions that several of Nakama's operations share.
namespace Local {

inline void Demand(bool holds, int status, const char* message)
{
    if (!holds)
        throw NakamaRefusal(status, message);
}

inline const QString nobody = "00000000-0000-0000-0000-000000000000";

inline QString CheckedId(const QString& id)
{
    static const QRegularExpression uuid(R"(\A[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\z)");
    Demand(uuid.match(id.toLower()).hasMatch() && id != nobody, 400, "Invalid user ID.");
    return id.toLower();
}

inline QStringList UserIdsIn(const Request& request)
{
    QStringList ids;
    for (const auto& id : request.Query.allQueryItemValues("ids", QUrl::FullyDecoded))
        ids.append(CheckedId(id));
    ids.removeDuplicates();
    return ids;
}

inline int LimitOf(const Request& request, int most, int usual = 1)
{
    const auto limit = request.Query.hasQueryItem("limit") ? request.Parameter("limit").toInt() : usual;
    Demand(limit >= 1 && limit <= most, 400, "Invalid limit.");
    return limit;
}

/// Returns the index of the first entry on the requested page. A cursor contains this index.
inline qsizetype StartOf(const Request& request)
{
    auto isNumber = request.Parameter("cursor").isEmpty();
    const auto start = isNumber ? 0 : request.Parameter("cursor").toInt(&isNumber);
    Demand(isNumber && start >= 0, 400, "Cursor is invalid or expired.");
    return start;
}

/// Returns the cursor of the page that begins at `place`, or an empty string if there is no entry at `place`.
inline QString CursorAt(qsizetype place, const QList<Json>& all)
{
    return place >= 0 && place < all.size() ? QString::number(place) : QString();
}

/// Removes members that are null, 0, false, "" or an empty list, as Nakama does in its responses.
inline Json WithoutEmpty(Json object)
{
    for (const auto& [name, value] : object.Members()) {
        if (QByteArrayList{"null", "0", "false", "\"\"", "[]"}.contains(value.Write()))
            object.Remove(name);
    }
    return object;
}

/// Returns the JSON object that the string contains, or refuses the request.
inline Json InnerObject(const Json& text)
{
    const auto object = text.IsText() ? Json::Read(text.Text().toUtf8()) : Json();
    Demand(object.IsObject(), 400, "Value must be a JSON object.");
    return object;
}

/// Writes JSON in the format of Nakama's database, which sorts members by the length of their names, and then by their bytes.
inline QString DatabaseText(const Json& value)
{
    QStringList parts;
    if (value.IsArray()) {
        for (const auto& item : value.Items())
            parts.append(DatabaseText(item));
        return '[' + parts.join(", ") + ']';
    }
    if (!value.IsObject())
        return value.WriteText();
    auto members = value.Members();
    const auto order = [](const Json::Member& member) { return std::pair(member.Name.toUtf8().size(), member.Name.toStdString()); };
    std::sort(members.begin(), members.end(), [&](const auto& a, const auto& b) { return order(a) < order(b); });
    for (const auto& member : members)
        parts.append(Json(member.Name).WriteText() + ": " + DatabaseText(member.Value));
    return '{' + parts.join(", ") + '}';
}

inline const QStringList games{"Charbarg", "Ridad", "Cassino"};

} // namespace Local
