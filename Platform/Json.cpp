/*
 * Turns JSON text into a tree of `Json` values and back, using nlohmann's library for parsing and
 * for escaping strings. While parsing, `JsonBuilder` keeps a stack of open containers; a finished
 * value goes into the top one, and the outermost value becomes `Result`. An object stores its
 * names and values in two lists in which equal positions belong together, so adding or removing an
 * entry in one must be matched in the other.
 */
#include "Platform/Json.h"

#include <limits>
#include <nlohmann/json.hpp>

namespace {

/// Builds a `Json` value while the library parses the text.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json> {
public:
    Json Result;

    bool null() override { return Add({}); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(static_cast<qint64>(value)); }
    bool number_unsigned(number_unsigned_t value) override
    {
        // From 9223372036854775808 on, a number no longer fits and becomes a rounded fraction; a
        // cast would make it negative.
        return value > std::numeric_limits<qint64>::max() ? Add(static_cast<double>(value)) : Add(static_cast<qint64>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(QString::fromStdString(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Json::Object()); }
    bool start_array(std::size_t) override { return Open(Json::Array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(string_t& name) override
    {
        // Refuse objects with too many members, because finding a member requires a search through all of them.
        constexpr int mostMembers = 5000;
        // The value comes in a later event, perhaps after nested containers, so the name waits
        // beside the container it belongs to.
        _openContainers.last().Name = QString::fromStdString(name);
        // With 4999 members the next is accepted as number 5000; after that any further name stops
        // the parser, even a repeated one.
        return _openContainers.last().Value.Names().size() < mostMembers;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception&) override { return false; }

private:
    bool Open(const Json& container)
    {
        constexpr int deepestNesting = 64;
        _openContainers.append(Json::Member{.Value = container});
        // Counts the container just opened: the 64th level passes and the 65th stops the parser.
        // This also bounds the recursion in `Write` for parsed values.
        return _openContainers.size() <= deepestNesting;
    }

    bool Close()
    {
        // Taken off first, so that `Add` reaches the parent, or sets `Result` if this was the
        // outermost container.
        const auto closed = _openContainers.takeLast();
        return Add(closed.Value);
    }

    bool Add(const Json& value)
    {
        if (_openContainers.isEmpty()) {
            Result = value;
            return true;
        }
        auto& [nextName, container] = _openContainers.last();
        if (container.IsArray())
            container.Append(value);
        else
            container.Set(nextName, value);
        return true;
    }

    /// The containers that aren't complete yet, each with the name of its next member.
    QList<Json::Member> _openContainers;
};

QByteArray Dump(const nlohmann::json& value)
{
    constexpr int onOneLine = -1;
    constexpr bool isOnlyAscii = false;
    // `replace` writes U+FFFD for invalid UTF-8, where the library's default would throw.
    return QByteArray::fromStdString(value.dump(onOneLine, ' ', isOnlyAscii, nlohmann::json::error_handler_t::replace));
}

} // namespace

Json::Json(const QStringList& texts) : _type(Type::Array), _items(texts.begin(), texts.end()) { }

Json::Json(const QHash<QString, QString>& texts) : _type(Type::Object), _names(texts.keys())
{
    // A hash has no fixed order. Sorting makes equal maps produce equal values and the same text.
    _names.sort();
    for (const auto& name : _names)
        _items.append(texts[name]);
}

Json::Json(std::initializer_list<Member> members) : _type(Type::Object)
{
    for (const auto& [name, value] : members)
        Set(name, value);
}

Json Json::Object()
{
    Json object;
    object._type = Type::Object;
    return object;
}

Json Json::Array(QList<Json> items)
{
    Json array;
    array._type = Type::Array;
    array._items = std::move(items);
    return array;
}

std::optional<Json> Json::Parse(const QByteArray& text)
{
    JsonBuilder builder;
    // Fails as well if more text follows the first value; whatever was built by then is dropped.
    if (!nlohmann::json::sax_parse(text.begin(), text.end(), &builder))
        return std::nullopt;
    return builder.Result;
}

QByteArray Json::Write() const
{
    QByteArrayList parts;
    switch (_type) {
    case Type::Null:
        break;
    case Type::Bool:
        return _integer ? "true" : "false";
    case Type::Integer:
        return QByteArray::number(_integer);
    case Type::Fraction:
        // Writes 2 as 2.0, so it is read back as a fraction, and NaN or infinity as null.
        return Dump(_fraction);
    case Type::Text:
        return Dump(_text.toStdString());
    case Type::Array:
        for (const auto& item : _items)
            parts.append(item.Write());
        return '[' + parts.join(',') + ']';
    case Type::Object:
        for (const auto& [name, value] : Members())
            parts.append(Dump(name.toStdString()) + ':' + value.Write());
        return '{' + parts.join(',') + '}';
    }
    return "null";
}

qint64 Json::Long() const
{
    if (_type == Type::Fraction) {
        // The cast is undefined beyond about 9.22e18. A value of 1e19 gives 0, as does NaN, for
        // which the comparison is false.
        const auto fitsInto64Bits = qAbs(_fraction) < 9e18;
        return fitsInto64Bits ? static_cast<qint64>(_fraction) : 0;
    }
    // Types other than numbers and text have an empty `_text` and give 0, even the bool true; "42"
    // gives 42 and "4.5" gives 0.
    return _type == Type::Integer ? _integer : _text.toLongLong();
}

QString Json::Text() const
{
    const auto isBoolOrNumber = _type == Type::Bool || _type == Type::Integer || _type == Type::Fraction;
    return isBoolOrNumber ? WriteText() : _text;
}

QList<Json::Member> Json::Members() const
{
    QList<Member> members;
    for (int i = 0; i < _names.size(); ++i)
        members.append({_names[i], _items[i]});
    return members;
}

QStringList Json::Texts() const
{
    QStringList texts;
    for (const auto& item : _items)
        texts.append(item.Text());
    return texts;
}

QHash<QString, QString> Json::TextMap() const
{
    QHash<QString, QString> texts;
    for (const auto& [name, value] : Members())
        texts.insert(name, value.Text());
    return texts;
}

Json& Json::Set(const QString& name, Json value)
{
    GetOrAdd(name) = std::move(value);
    return *this;
}

// The reference holds only until the next change to this object, because adding or removing a
// member can move the items.
Json& Json::GetOrAdd(const QString& name)
{
    if (!IsObject())
        *this = Object();
    if (const auto index = _names.indexOf(name); index >= 0)
        return _items[index];
    _names.append(name);
    return _items.emplace_back();
}

void Json::Remove(const QString& name)
{
    if (const auto index = _names.indexOf(name); index >= 0) {
        _names.removeAt(index);
        _items.removeAt(index);
    }
}

void Json::Append(Json item)
{
    if (!IsArray())
        *this = Array();
    _items.append(std::move(item));
}
