#pragma once

#include <QByteArray>
#include <QHash>
#include <QStringList>
#include <QUrlQuery>

namespace Local {

struct Request {
    QByteArray Method;
    QString Path;
    /// What stood in the places of the route's stars.
    QStringList Arguments;
    QUrlQuery Query;
    /// By lower-case name.
    QHash<QByteArray, QByteArray> Headers;
    QByteArray Body;

    QString Parameter(const QString& name) const { return Query.queryItemValue(name, QUrl::FullyDecoded); }
};

/// A handler may also throw one: then nothing that it has stored is kept.
struct Response {
    int Status = 200;
    QByteArray Body;
    QByteArray ContentType = "application/json";
};

} // namespace Local
