#pragma once

#include <initializer_list>
#include <optional>
#include <QHash>
#include <QStringList>

/// A JSON value that keeps the order of its members and the exact value of a signed 64-bit integer. Reading never fails: a missing value,
/// or one of an unsuitable type, reads as empty, 0 or false.
///
///     const Json request{{"name", "Ali"}, {"keys", QStringList{"a", "b"}}};
///     const auto id = Json::Read(body)["user"]["id"].Text();
class Json {
public:
    struct Member;

    Json() = default;
    Json(bool value) : _type(Type::Bool), _integer(value) { }
    Json(int value) : _type(Type::Integer), _integer(value) { }
    Json(qint64 value) : _type(Type::Integer), _integer(value) { }
    Json(double value) : _type(Type::Fraction), _fraction(value) { }
    Json(QString value) : _type(Type::Text), _text(std::move(value)) { }
    Json(const char* value) : Json(QString(value)) { }
    Json(const QStringList& texts);
    Json(const QHash<QString, QString>& texts);
    Json(std::initializer_list<Member> members);
    static Json Object();
    static Json Array(QList<Json> items = {});

    /// Returns nothing if the text is invalid JSON, is nested too deeply, or has an object with too many members.
    static std::optional<Json> Parse(const QByteArray& text);
    /// Like `Parse`, but returns a null value after an error.
    static Json Read(const QByteArray& text) { return Parse(text).value_or(Json()); }
    QByteArray Write() const;
    /// Like `Write`, but returns a `QString`. Use it where JSON is stored or sent as a string.
    QString WriteText() const { return QString::fromUtf8(Write()); }

    bool IsNull() const { return _type == Type::Null; }
    bool IsText() const { return _type == Type::Text; }
    bool IsArray() const { return _type == Type::Array; }
    bool IsObject() const { return _type == Type::Object; }

    bool Bool() const { return _type == Type::Bool && _integer != 0; }
    /// Returns the number, truncated to an integer. Also converts a string that contains an integer.
    qint64 Long() const;
    int Int() const { return static_cast<int>(Long()); }
    /// Returns the string. Numbers and bools are converted to strings as in JSON.
    QString Text() const;

    /// Returns the items of an array, or the values of an object.
    QList<Json> Items() const { return _items; }
    QStringList Names() const { return _names; }
    QList<Member> Members() const;
    QStringList Texts() const;
    QHash<QString, QString> TextMap() const;
    bool Has(const QString& name) const { return _names.contains(name); }
    const Json operator[](const QString& name) const { return _items.value(_names.indexOf(name)); }

    /// `Set` and `GetOrAdd` first make this `Json` an empty object if it isn't an object. `Append` first makes it an empty array if it
    /// isn't an array.
    Json& Set(const QString& name, Json value);
    Json& GetOrAdd(const QString& name);
    void Remove(const QString& name);
    void Append(Json item);

    bool operator==(const Json&) const = default;

private:
    enum class Type { Null, Bool, Integer, Fraction, Text, Array, Object };

    Type _type = Type::Null;
    qint64 _integer = 0;
    double _fraction = 0;
    QString _text;
    QStringList _names;
    QList<Json> _items;
};

struct Json::Member {
    QString Name;
    Json Value;
};
