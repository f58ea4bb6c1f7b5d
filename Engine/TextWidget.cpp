#include "Engine/TextWidget.h"

#include "Engine/TextShaping.h"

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
