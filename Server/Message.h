#pragma once

#include <QByteArray>
#include <QHash>
#include <QStringList>
#include <QUrlQuery>

namespace Local {

struct Request {
    QByteArray Method;
    QString Path;
    /// The path segments that matched the wildcards in the route.
    QStringList Arguments;
    QUrlQuery Query;
    /// The headers, keyed by lower-case name.
    QHash<QByteArray, QByteArray> Headers;
    QByteArray Body;

    QString Parameter(const QString& name) const { return Query.queryItemValue(name, QUrl::FullyDecoded); }
};

/// The answer to a request. A handler can also throw a `Response`, which discards everything that the handler has stored.
struct Response {
    int Status = 200;
    QByteArray Body;
    QByteArray ContentType = "application/json";
};

} // namespace Local
