/*
 * Keeps the passcode state twice: in `core`, where it is checked, and in the preferences, from
 * which `Load` restores it at startup. Methods that change the passcode or the lock-out must
 * update both, while the number of wrong entries exists only in the preferences.
 */
#include "Features/Shell/PanelsPasswordFeature/PanelPassword.h"

#include "Engine/Preferences.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"

#include <QPasswordDigestor>
#include <QRandomGenerator>

namespace {

constexpr auto passwordKey = "CurrentPanelPassword";
constexpr auto triesKey = "PasswordTries";
constexpr auto lockOutKey = "TooMuchPasswords";

QByteArray MakeSalt()
{
    // Four 32-bit numbers give 16 random bytes, or 32 hexadecimal characters.
    quint32 salt[4];
    QRandomGenerator::system()->fillRange(salt);
    return QByteArray(reinterpret_cast<const char*>(salt), sizeof salt).toHex();
}

QString Digest(const QString& digits, const QByteArray& salt)
{
    constexpr int rounds = 50'000;
    constexpr int length = 32;
    // The salt is stored in front of the digest, as "salt-digest". Hexadecimal text contains no
    // "-", so the first one always marks the end of the salt. Changing the rounds or the length
    // makes stored passcodes unrecognisable.
    return salt + '-' + QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha256, digits.toUtf8(), salt, rounds, length).toHex();
}

} // namespace

void PanelPassword::Load()
{
    if (Preferences::Has(passwordKey))
        core.Replace<CurrentPanelPassword>(Preferences::Text(passwordKey));
    // Only the presence of the key counts; its value isn't read.
    if (Preferences::Has(lockOutKey))
        core.Set<EnterTooMuchPassword>();
}

bool PanelPassword::Exists()
{
    return core.Has<CurrentPanelPassword>();
}

void PanelPassword::Set(const QString& digits)
{
    const auto code = Digest(digits, MakeSalt());
    core.Replace<CurrentPanelPassword>(code);
    Preferences::Set(passwordKey, code);
}

bool PanelPassword::IsRight(const QString& digits)
{
    const auto* password = core.Find<CurrentPanelPassword>();
    if (!password)
        return false;
    // The salt is used as hexadecimal text, not decoded, because `Set` also passed it to `Digest`
    // in that form.
    const auto salt = password->Code.section('-', 0, 0).toLatin1();
    return Digest(digits, salt) == password->Code;
}

int PanelPassword::WrongTries()
{
    return Preferences::Int(triesKey);
}

void PanelPassword::SetWrongTries(int tries)
{
    Preferences::Set(triesKey, tries);
}

bool PanelPassword::IsLockedOut()
{
    return core.Is<EnterTooMuchPassword>();
}

void PanelPassword::LockOut()
{
    core.Set<EnterTooMuchPassword>();
    Preferences::Set(lockOutKey, 1);
}

void PanelPassword::Forget()
{
    core.Destroy<CurrentPanelPassword>();
    core.Set<EnterTooMuchPassword>(false);
    for (const auto* key : {passwordKey, triesKey, lockOutKey})
        Preferences::Delete(key);
}
