/*
 * Builds and checks signed tokens of three base64url parts: header, claims and an HMAC-SHA256 over
 * the first two. `Sign` and `VerifiedClaims` share `Signed`, so a token is accepted if signing its
 * first two parts again gives exactly the same text.
 */
#include "Server/Tokens.h"

#include "Platform/Chance.h"

#include <QMessageAuthenticationCode>

namespace Local {

static constexpr auto tokenEncoding = QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals;

QString NewUuid()
{
    return Chance::NewUuid().toString(QUuid::WithoutBraces);
}

QString RandomText(int length, const QString& alphabet)
{
    QString text;
    while (text.size() < length)
        text += alphabet[Chance::Generator().bounded(alphabet.size())];
    return text;
}

QString Tokens::Sign(const Json& claims) const
{
    const Json head{{"alg", "HS256"}, {"typ", "JWT"}};
    return Signed(head.Write().toBase64(tokenEncoding) + '.' + claims.Write().toBase64(tokenEncoding));
}

Json Tokens::VerifiedClaims(const QByteArray& token, qint64 unixNow) const
{
    const auto parts = token.split('.');
    if (parts.size() != 3 || Signed(parts[0] + '.' + parts[1]) != token)
        return {};
    const auto claims = Json::Read(QByteArray::fromBase64(parts[1], tokenEncoding));
    // The limit is exclusive: with "exp" 100, a token is accepted at 99 and rejected at 100.
    return claims["exp"].Long() > unixNow ? claims : Json();
}

QByteArray Tokens::Signed(const QByteArray& content) const
{
    return content + '.' + QMessageAuthenticationCode::hash(content, _key, QCryptographicHash::Sha256).toBase64(tokenEncoding);
}

} // namespace Local
