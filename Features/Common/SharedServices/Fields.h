#pragma once

#include "Features/Common/SharedServices/Version.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QStringList>

/// Parses the fields of a string such as "3-14-15". Read all fields first, and then check `AreValid`, which returns false if a field was
/// missing or couldn't be parsed.
class Fields {
public:
    explicit Fields(const QString& value, QChar separator = '-') : _parts(value.split(separator)) { }

    qsizetype Count() const { return _parts.size(); }

    QString Text(int index)
    {
        _areValid &= index < Count();
        return _parts.value(index);
    }
    int Number(int index) { return ParseNumber(Text(index)); }
    QVersionNumber Version(int index)
    {
        const auto version = VersionOf(Text(index));
        _areValid &= version.has_value();
        return version.value_or(QVersionNumber());
    }

    int ParseNumber(const QString& text)
    {
        const auto number = WholeNumber(text);
        _areValid &= number.has_value();
        return number.value_or(0);
    }

    bool AreValid() const { return _areValid; }

private:
    QStringList _parts;
    bool _areValid = true;
};
