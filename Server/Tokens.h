#pragma once

#include "Platform/Json.h"

namespace Local {

QString NewUuid();
/// That many random characters of the alphabet.
QString RandomText(int length, const QString& alphabet = "0123456789ABCDEF");

/// Signs claims as web tokens. They hold while this object lives.
class Tokens {
public:
    QString Sign(const Json& claims) const;
    /// Null if the token is not one of these, or its "exp" has come.
    Json VerifiedClaims(const QByteArray& token, qint64 unixNow) const;

private:
    QByteArray Signed(const QByteArray& content) const;

    QByteArray _key = RandomText(64).toLatin1();
};

} // namespace Local
