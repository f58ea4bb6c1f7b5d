#include "Engine/TextWidget.h"

#include "Engine/TextShaping.h"

TextWidget::TextWidget(QQuickItem* parent) : QQuickItem(parent)
{
    connect(this, &TextWidget::changed, this, [this] { _drawn = Fingerprint(); });
}

/// Each change is heard by a dozen bindings, and most callers change nothing.
void TextWidget::Redraw()
{
    if (Fingerprint() != _drawn)
        emit changed();
}

std::size_t TextWidget::Fingerprint() const
{
    return qHashMulti(0, Text, IsRightToLeft, FontFamily, FontSize, IsAutoSize, IsBold, Color.rgba(), CharacterSpacing, LineSpacing,
        HorizontalAlignment, VerticalAlignment);
}

void TextWidget::SetText(const QString& text)
{
    Text = text;
    Redraw();
}

void TextWidget::SetColor(const QColor& color)
{
    Color = color;
    Redraw();
}

QString TextWidget::DrawnText() const
{
    auto text = Text;
    if (text.endsWith('\n'))
        text.chop(1);
    if (!IsRightToLeft)
        return text;

    // The engine reorders text by itself and mirrors brackets from right to left; this holds it to
    // the order given, line by line.
    constexpr QChar rightToLeftOverride(0x202E);
    constexpr QChar popDirection(0x202C);
    auto lines = TextShaping::MirrorBrackets(text).split('\n');
    for (auto& line : lines)
        line = rightToLeftOverride + line + popDirection;
    return lines.join('\n');
}
