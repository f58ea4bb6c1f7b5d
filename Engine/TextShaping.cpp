/*
 * Prepares Arabic and Persian text for drawing. `ToDisplayOrder` passes each line through FriBidi:
 * it finds a direction level for each letter, joins and mirrors the letters, and then reorders
 * them. `WithDirectionControls` takes a line read from the right and adds override characters that
 * fix its order, and `WithPersianPlusAndMinus` relies on these characters to find numbers.
 * `IsolateLeftToRight` instead leaves the letters in reading order and only marks the parts that
 * run from left to right.
 */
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
    // Partners are adjacent, with the opening bracket at an even index: "[" at 2 becomes "]" at 3,
    // and the reverse.
    const auto isOpening = index % 2 == 0;
    return brackets[isOpening ? index + 1 : index - 1];
}

bool IsRightToLeft(FriBidiLevel level)
{
    return level % 2 == 1;
}

// Drops diacritics and turns ASCII digits into Arabic-Indic ones, such as U+0037 into U+0667.
// These have the bidi type AN, which `KeepSumsAndDatesInOrder` looks for.
std::vector<FriBidiChar> LettersToShape(const QString& line)
{
    std::vector<FriBidiChar> letters;
    for (const auto c : line.toUcs4())
        if (!IsDiacritic(c))
            letters.push_back(c >= '0' && c <= '9' ? ArabicIndicZero + (c - '0') : c);
    return letters;
}

/// Returns whether `c` may connect two numbers that are read together from left to right, as in "3 / 5" or a date.
bool IsSpaceOrOperator(char32_t c)
{
    return std::u32string_view(U" /-–→+=").find(c) != std::u32string_view::npos;
}

// Gives signs between two numbers the type of the numbers, so that the whole sum becomes one
// left-to-right run. In "3 / 5", `start` is 1 and `endOfSigns` is 4, so letters 1 to 3 become AN.
// Otherwise the signs would follow the direction of the line, and the 3 and the 5 would swap
// sides.
void KeepSumsAndDatesInOrder(const std::vector<FriBidiChar>& letters, std::vector<FriBidiCharType>& types)
{
    const auto isNumber = [&](std::size_t index) { return index < types.size() && types[index] == FRIBIDI_TYPE_AN; };
    for (std::size_t start = 1; start < letters.size(); ++start) {
        const auto endOfSigns = std::find_if_not(letters.begin() + start, letters.end(), IsSpaceOrOperator) - letters.begin();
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
    constexpr FriBidiLevel rightToLeft = 1;
    FriBidiParType direction = FRIBIDI_PAR_RTL;
    // FriBidi returns 0 on failure. The whole line then counts as right-to-left.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data()))
        levels.assign(letters.size(), rightToLeft);
    return levels;
}

void JoinLetters(std::vector<FriBidiChar>& letters, const std::vector<FriBidiCharType>& types, const std::vector<FriBidiLevel>& levels)
{
    const auto length = static_cast<FriBidiStrIndex>(letters.size());
    constexpr auto yehToJoin = AlefMaksura, yehToLeaveUnjoined = FarsiYeh;
    // After the replacement below, both kinds of yeh are U+06CC. This copy tells which ones had
    // that code before and must get it back after shaping.
    const auto unjoinedLetters = letters;
    std::ranges::replace(letters, yehToJoin, FarsiYeh);
    std::vector<FriBidiJoiningType> joining(letters.size());
    fribidi_get_joining_types(letters.data(), length, joining.data());
    fribidi_join_arabic(types.data(), length, levels.data(), joining.data());
    fribidi_shape(FRIBIDI_FLAGS_ARABIC, levels.data(), length, joining.data(), letters.data());
    for (std::size_t i = 0; i < letters.size(); ++i)
        if (unjoinedLetters[i] == yehToLeaveUnjoined)
            letters[i] = yehToLeaveUnjoined;
}

/// Returns the letters in the same order, but stores surrogate pairs backwards. Callers of `ToDisplayOrder` reverse the text by code unit,
/// which corrects the pairs.
QString ToReversibleText(std::vector<FriBidiChar> letters)
{
    // A letter A followed by a surrogate pair H L becomes H L A here, and A L H after the second
    // reversal.
    std::ranges::reverse(letters);
    auto text = QString::fromUcs4(reinterpret_cast<const char32_t*>(letters.data()), static_cast<qsizetype>(letters.size()));
    std::reverse(text.begin(), text.end());
    return text;
}

QString LineInDisplayOrder(const QString& line)
{
    auto letters = LettersToShape(line);
    if (letters.empty())
        return {};
    const auto length = static_cast<FriBidiStrIndex>(letters.size());

    std::vector<FriBidiCharType> types(letters.size());
    fribidi_get_bidi_types(letters.data(), length, types.data());
    KeepSumsAndDatesInOrder(letters, types);
    auto levels = LevelsInRightToLeftLine(letters, types);
    JoinLetters(letters, types, levels);
    // Brackets are mirrored before the reordering, while `levels[i]` still belongs to
    // `letters[i]`.
    for (std::size_t i = 0; i < letters.size(); ++i)
        if (IsRightToLeft(levels[i]))
            letters[i] = Mirrored(letters[i]);
    constexpr FriBidiStrIndex lineStart = 0, *withoutPositions = nullptr;
    const auto isReordered = fribidi_reorder_line(
        FRIBIDI_FLAGS_DEFAULT, types.data(), length, lineStart, FRIBIDI_PAR_RTL, levels.data(), letters.data(), withoutPositions);
    if (!isReordered)
        return line;

    constexpr auto placeholderBesideLigature = FRIBIDI_CHAR_FILL;
    // Shaping fills the spare place of a ligature instead of shortening the text, so that the
    // indexes of all vectors match until here.
    std::erase(letters, placeholderBesideLigature);
    return ToReversibleText(std::move(letters));
}

/// Returns the end of the Latin words or numbers that begin at `start`, or `start` if there are none.
qsizetype EndOfLatinOrNumbers(const QList<uint>& letters, qsizetype start)
{
    const auto direction = QChar::direction(letters[start]);
    const auto isArabicNumber = direction == QChar::DirAN;
    const auto isLatin = direction == QChar::DirL;
    if (!isLatin && !isArabicNumber)
        return start;
    auto endOfLastWord = start + 1;
    for (auto i = endOfLastWord; i < letters.size(); ++i) {
        const auto nextDirection = QChar::direction(letters[i]);
        const auto isArabic = nextDirection == QChar::DirR || nextDirection == QChar::DirAL || nextDirection == QChar::DirAN;
        // Latin text continues across spaces and punctuation, but a number only across spaces and
        // operators. The end moves only at a letter of the first one's direction: for "ab, cd " it
        // is 2, then 6, and the last space stays outside.
        const auto mayPrecedeNextWord = !isArabic && (isLatin || IsSpaceOrOperator(letters[i]));
        if (nextDirection == direction)
            endOfLastWord = i + 1;
        else if (!mayPrecedeNextWord)
            break;
    }
    return endOfLastWord;
}

} // namespace

QString ToDisplayOrder(const QString& text)
{
    auto lines = text.split('\n');
    std::ranges::transform(lines, lines.begin(), LineInDisplayOrder);
    return lines.join('\n');
}

QString WithDirectionControls(const QString& lineFromRight)
{
    constexpr char32_t leftToRightOverride = 0x202D, rightToLeftOverride = 0x202E, popDirection = 0x202C;
    const auto lettersFromRight = lineFromRight.toUcs4();
    std::u32string controlled{rightToLeftOverride};
    for (qsizetype start = 0; start < lettersFromRight.size();) {
        const auto end = EndOfLatinOrNumbers(lettersFromRight, start);
        const auto isLatinOrNumber = end > start;
        if (isLatinOrNumber) {
            // The Latin word "abc" arrives as "cba", because the line is read from the right. It
            // is turned back here.
            const std::u32string lettersFromLeft(
                std::reverse_iterator(lettersFromRight.begin() + end), std::reverse_iterator(lettersFromRight.begin() + start));
            controlled += leftToRightOverride + lettersFromLeft + popDirection;
            start = end;
        } else {
            // Text renderers mirror brackets inside a right-to-left override. Swapping them
            // beforehand cancels that out.
            controlled += Mirrored(lettersFromRight[start]);
            ++start;
        }
    }
    controlled += popDirection;
    return QString::fromUcs4(controlled.data(), static_cast<qsizetype>(controlled.size()));
}

QString WithPersianPlusAndMinus(QString text)
{
    // Each line from `WithDirectionControls` begins with U+202E, and each group of digits is between U+202D and U+202C. "1,250" has two
    // such groups.
    static const QRegularExpression signAndNumber(R"((?<=[\s(\x{202E}])([-+−])((?:[,.:٫]?\x{202D}\p{Nd}[^\x{202C}]*\x{202C})+[%٪]?))");
    // Puts the sign after the number and its percent sign, which is further left in a
    // right-to-left line. The sign must follow a space, "(" or the start of the line, so a hyphen
    // after a word stays in place.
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
    // Covers decimal digits of any script that fit in one code unit, such as U+0663 and U+06F3,
    // which both become "3".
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
        // Marks are added only where the direction changes. Levels 1, 2, 2, 1 give one isolate
        // around the two middle letters. An isolate that is still open at the end is closed after
        // the loop.
        if (isLeftToRight != isInIsolate)
            text += isLeftToRight ? beginIsolate : endIsolate;
        isInIsolate = isLeftToRight;
        text += letters[i];
    }
    return QString::fromStdU32String(isInIsolate ? text + endIsolate : text);
}

} // namespace TextShaping
