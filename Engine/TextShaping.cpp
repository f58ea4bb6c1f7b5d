#include "Engine/TextShaping.h"

#include <algorithm>
#include <fribidi.h>
#include <QRegularExpression>
#include <QStringList>
#include <vector>

namespace TextShaping {

namespace {

constexpr char32_t AlefMaksura = 0x0649;
constexpr char32_t FarsiYeh = 0x06CC;
constexpr char32_t ArabicIndicZero = 0x0660;

bool IsDiacritic(char32_t c)
{
    return (c >= 0x064B && c <= 0x065F) || c == 0x0670;
}

char32_t Mirrored(char32_t c)
{
    constexpr std::u32string_view brackets = U"()[]<>";
    const auto index = brackets.find(c);
    if (index == brackets.npos)
        return c;
    const auto isOpening = index % 2 == 0;
    return brackets[isOpening ? index + 1 : index - 1];
}

bool IsRightToLeft(FriBidiLevel level)
{
    return level % 2 == 1;
}

std::vector<FriBidiChar> LettersToShape(const QString& line)
{
    std::vector<FriBidiChar> letters;
    for (const auto c : line.toUcs4())
        if (!IsDiacritic(c))
            letters.push_back(c >= '0' && c <= '9' ? ArabicIndicZero + (c - '0') : c);
    return letters;
}

/// "3 / 5" and a date read from left to right, as one number does.
bool MayJoinNumbers(char32_t c)
{
    return std::u32string_view(U" /-–→+=").find(c) != std::u32string_view::npos;
}

void TreatJoinedNumbersAsOne(const std::vector<FriBidiChar>& letters, std::vector<FriBidiCharType>& types)
{
    const auto isNumber = [&](std::size_t index) { return index < types.size() && types[index] == FRIBIDI_TYPE_AN; };
    for (std::size_t start = 1; start < letters.size(); ++start) {
        const auto endOfSigns = std::find_if_not(letters.begin() + start, letters.end(), MayJoinNumbers) - letters.begin();
        const auto areSignsBetweenNumbers = isNumber(start - 1) && isNumber(endOfSigns);
        if (areSignsBetweenNumbers)
            std::fill(types.begin() + start, types.begin() + endOfSigns, FRIBIDI_TYPE_AN);
    }
}

std::vector<FriBidiLevel> LevelsInRightToLeftLine(const std::vector<FriBidiChar>& letters, const std::vector<FriBidiCharType>& types)
{
    const auto length = static_cast<FriBidiStrIndex>(letters.size());
    std::vector<FriBidiBracketType> brackets(letters.size());
    std::vector<FriBidiLevel> levels(letters.size());
    fribidi_get_bracket_types(letters.data(), length, types.data(), brackets.data());
    FriBidiParType direction = FRIBIDI_PAR_RTL;
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data()))
        levels.assign(letters.size(), 1);
    return levels;
}

void JoinLetters(std::vector<FriBidiChar>& letters, const std::vector<FriBidiCharType>& types, const std::vector<FriBidiLevel>& levels)
{
    const auto length = static_cast<FriBidiStrIndex>(letters.size());
    const auto unjoinedLetters = letters;
    std::ranges::replace(letters, AlefMaksura, FarsiYeh);
    std::vector<FriBidiJoiningType> joining(letters.size());
    fribidi_get_joining_types(letters.data(), length, joining.data());
    fribidi_join_arabic(types.data(), length, levels.data(), joining.data());
    fribidi_shape(FRIBIDI_FLAGS_ARABIC, levels.data(), length, joining.data(), letters.data());
    for (std::size_t i = 0; i < letters.size(); ++i)
        if (unjoinedLetters[i] == FarsiYeh)
            letters[i] = FarsiYeh;
}

/// Keeps the order of the letters, and swaps the two units of each surrogate pair.
QString ToTextWithSwappedSurrogates(std::vector<FriBidiChar> letters)
{
    std::ranges::reverse(letters);
    auto text = QString::fromUcs4(reinterpret_cast<const char32_t*>(letters.data()), static_cast<qsizetype>(letters.size()));
    std::reverse(text.begin(), text.end());
    return text;
}

QString ShapeLine(const QString& line)
{
    auto letters = LettersToShape(line);
    if (letters.empty())
        return {};
    const auto length = static_cast<FriBidiStrIndex>(letters.size());

    std::vector<FriBidiCharType> types(letters.size());
    fribidi_get_bidi_types(letters.data(), length, types.data());
    TreatJoinedNumbersAsOne(letters, types);
    auto levels = LevelsInRightToLeftLine(letters, types);
    JoinLetters(letters, types, levels);
    for (std::size_t i = 0; i < letters.size(); ++i)
        if (IsRightToLeft(levels[i]))
            letters[i] = Mirrored(letters[i]);
    constexpr FriBidiStrIndex lineStart = 0, *withoutPositions = nullptr;
    const auto isReordered = fribidi_reorder_line(
        FRIBIDI_FLAGS_DEFAULT, types.data(), length, lineStart, FRIBIDI_PAR_RTL, levels.data(), letters.data(), withoutPositions);
    if (!isReordered)
        return line;

    // A ligature leaves a filler where its second letter stood.
    std::erase(letters, FRIBIDI_CHAR_FILL);
    return ToTextWithSwappedSurrogates(std::move(letters));
}

/// Returns the end of the Latin words or the numbers that begin at `start`, or `start` if none begin there.
qsizetype EndOfLeftToRightRun(const QList<uint>& letters, qsizetype start)
{
    const auto direction = QChar::direction(letters[start]);
    const auto isNumber = direction == QChar::DirAN;
    const auto isLatin = direction == QChar::DirL;
    if (!isLatin && !isNumber)
        return start;
    auto end = start + 1;
    for (auto i = end; i < letters.size(); ++i) {
        const auto nextDirection = QChar::direction(letters[i]);
        const auto continuesRun = nextDirection == direction;
        const auto isArabic = nextDirection == QChar::DirR || nextDirection == QChar::DirAL || nextDirection == QChar::DirAN;
        const auto endsNumber = isNumber && !MayJoinNumbers(letters[i]);
        if (continuesRun)
            end = i + 1;
        else if (isArabic || endsNumber)
            break;
    }
    return end;
}

} // namespace

QString ToDisplayOrder(const QString& text)
{
    auto lines = text.split('\n');
    std::ranges::transform(lines, lines.begin(), ShapeLine);
    return lines.join('\n');
}

QString ToRightToLeftOrder(const QString& line)
{
    constexpr char32_t leftToRightOverride = 0x202D, rightToLeftOverride = 0x202E, popDirection = 0x202C;
    const auto letters = line.toUcs4();
    std::u32string ordered{rightToLeftOverride};
    for (qsizetype start = 0; start < letters.size();) {
        const auto end = EndOfLeftToRightRun(letters, start);
        const auto isLeftToRight = end > start;
        if (isLeftToRight) {
            const std::u32string inReadingOrder(
                std::reverse_iterator(letters.begin() + end), std::reverse_iterator(letters.begin() + start));
            ordered += leftToRightOverride + inReadingOrder + popDirection;
            start = end;
        } else {
            ordered += Mirrored(letters[start]);
            ++start;
        }
    }
    ordered += popDirection;
    return QString::fromUcs4(ordered.data(), static_cast<qsizetype>(ordered.size()));
}

QString WithSignsOnTheLeft(QString text)
{
    // `ToRightToLeftOrder` begins each line with U+202E, and puts digits between U+202D and U+202C: two such groups in "1,250".
    static const QRegularExpression signAndNumber(R"((?<=[\s(\x{202E}])([-+−])((?:[,.:٫]?\x{202D}\p{Nd}[^\x{202C}]*\x{202C})+[%٪]?))");
    return text.replace(signAndNumber, "\\2\\1");
}

QString WithPersianDigits(QString text)
{
    constexpr char16_t persianZero = 0x06F0;
    for (int digit = 0; digit < 10; ++digit)
        text.replace(QChar(ArabicIndicZero + digit), QChar(persianZero + digit));
    return text;
}

QString WithLatinDigits(QString text)
{
    for (auto& letter : text)
        if (letter.isDigit())
            letter = QChar('0' + letter.digitValue());
    return text;
}

QString IsolateLeftToRight(const QString& line)
{
    const auto ucs4 = line.toUcs4();
    const std::vector<FriBidiChar> letters(ucs4.begin(), ucs4.end());
    std::vector<FriBidiCharType> types(letters.size());
    fribidi_get_bidi_types(letters.data(), static_cast<FriBidiStrIndex>(letters.size()), types.data());
    const auto levels = LevelsInRightToLeftLine(letters, types);

    constexpr auto beginIsolate = U"\u2066\u202D", endIsolate = U"\u202C\u2069";
    std::u32string text;
    bool isInIsolate = false;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const auto isLeftToRight = !IsRightToLeft(levels[i]);
        if (isLeftToRight != isInIsolate)
            text += isLeftToRight ? beginIsolate : endIsolate;
        isInIsolate = isLeftToRight;
        text += letters[i];
    }
    return QString::fromStdU32String(isInIsolate ? text + endIsolate : text);
}

} // namespace TextShaping
