/*
 * Supplies the text that QML draws and signals when it must be read again. Each setter stores its
 * value, then compares a hash of the fields with the hash from the last `changed`. The signal
 * itself refreshes that hash, so changes made through the QML properties are covered too.
 */
#include "Engine/TextWidget.h"

#include "Engine/TextShaping.h"

#include <algorithm>

TextWidget::TextWidget(QQuickItem* parent) : QQuickItem(parent)
{
    connect(this, &TextWidget::changed, this, [this] { _drawnFingerprint = Fingerprint(); });
}

/// Emits `changed` only if necessary, because the signal updates a dozen bindings, and callers often change nothing.
void TextWidget::RedrawIfChanged()
{
    if (Fingerprint() != _drawnFingerprint)
        emit changed();
}

// A newly added field must be hashed here too, or `RedrawIfChanged` misses its changes.
std::size_t TextWidget::Fingerprint() const
{
    return qHashMulti(0, Text, IsRightToLeft, HasPersianDigits, FontFamily, FontSize, IsAutoSize, IsBold, Color.rgba(), CharacterSpacing,
        LineSpacing, HorizontalAlignment, VerticalAlignment);
}

void TextWidget::SetText(const QString& text)
{
    Text = text;
    RedrawIfChanged();
}

void TextWidget::SetColor(const QColor& color)
{
    Color = color;
    RedrawIfChanged();
}

QString TextWidget::DrawnText() const
{
    auto text = Text;
    // Drops just one final line break: "a\n\n" becomes "a\n".
    const auto isLastLineEmpty = text.endsWith('\n');
    if (isLastLineEmpty)
        text.chop(1);
    if (!IsRightToLeft)
        return text;

    auto lines = text.split('\n');
    std::ranges::transform(lines, lines.begin(), TextShaping::WithDirectionControls);
    const auto drawn = lines.join('\n');
    return HasPersianDigits ? TextShaping::WithPersianDigits(TextShaping::WithPersianPlusAndMinus(drawn)) : drawn;
}
