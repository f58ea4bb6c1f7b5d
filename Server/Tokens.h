#pragma once

#include "Platform/Json.h"

namespace Local {

QString NewUuid();
QString RandomText(int length, const QString& alphabet = "0123456789ABCDEF");

/// Signs claims as JSON Web Tokens. Each object has its own random key, so it rejects tokens from other objects.
class Tokens {
public:
    QString Sign(const Json& claims) const;
    /// Returns the token's claims, or null if the token has expired ("exp") or wasn't signed by this object.
    Json VerifiedClaims(const QByteArray& token, qint64 unixNow) const;

private:
    QByteArray Signed(const QByteArray& content) const;

    QByteArray _key = RandomText(64).toLatin1();
};

} // namespace Local
