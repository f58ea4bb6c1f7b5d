/*
 * Replaces Qt's input method context with one that plays the part of a phone's keyboard. Typed
 * letters stay in `_word` and appear in the field as uncommitted text until `Finish` commits them.
 * The public methods work through this context, and Qt triggers the same commit when it resets it
 * or when the focus moves.
 */
#include "Tests/Harness/ScreenKeyboard.h"

#include <private/qinputmethod_p.h>
#include <qpa/qplatforminputcontext.h>

class ScreenKeyboard::Context : public QPlatformInputContext {
public:
    void setFocusObject(QObject* field) override
    {
        // Commit before `_field` changes, or the pending word would end up in the newly focused
        // field.
        Finish();
        _field = field;
        if (!queryFocusObject(Qt::ImEnabled, {}).toBool())
            hideInputPanel();
    }
    void reset() override { Finish(); }
    void commit() override { Finish(); }
    void showInputPanel() override
    {
        Openings += _isShown ? 0 : 1;
        _isShown = true;
        Place = inputItemRectangle();
    }
    void hideInputPanel() override
    {
        Finish();
        _isShown = false;
    }
    bool isInputPanelVisible() const override { return _isShown; }

    void Compose(const QString& letters)
    {
        // An input method event replaces the previous uncommitted text, so send the whole word
        // again: "c" after "ab" sends "abc" with the cursor at 3.
        _word += letters;
        const QInputMethodEvent::Attribute cursor(QInputMethodEvent::Cursor, static_cast<int>(_word.size()), 1);
        QInputMethodEvent held(_word, {cursor});
        Send(held);
    }

    void Finish()
    {
        if (!_word.isEmpty())
            Write(std::exchange(_word, {}));
    }

    void Write(const QString& text)
    {
        QInputMethodEvent written;
        written.setCommitString(text);
        Send(written);
    }

    QRectF Place;
    int Openings = 0;

private:
    void Send(QInputMethodEvent& event) const
    {
        if (_field)
            QCoreApplication::sendEvent(_field, &event);
    }

    QPointer<QObject> _field;
    QString _word;
    bool _isShown = false;
};

ScreenKeyboard::ScreenKeyboard() : _context(std::make_unique<Context>())
{
    // Qt has no public API for a keyboard that isn't a plugin.
    QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = _context.get();
    QObject::connect(qGuiApp, &QGuiApplication::focusObjectChanged, _context.get(), &Context::setFocusObject);
}

ScreenKeyboard::~ScreenKeyboard()
{
    // Qt keeps a plain pointer to the context, which is destroyed right after this.
    QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr;
}

void ScreenKeyboard::Type(const QString& text)
{
    if (!IsShown())
        return;
    // "see you so" gives 8, so "see you " is committed and "so" stays pending. Without a space the
    // result is 0, and everything stays pending.
    const auto words = text.lastIndexOf(' ') + 1;
    if (words > 0) {
        _context->Compose(text.left(words));
        _context->Finish();
    }
    _context->Compose(text.mid(words));
}

void ScreenKeyboard::Choose(const QString& word)
{
    const auto hints = Context::queryFocusObject(Qt::ImHints, {}).toInt();
    Type(hints & Qt::ImhNoPredictiveText ? word : word + ' ');
}

void ScreenKeyboard::PressEnter()
{
    if (!IsShown())
        return;
    _context->Finish();
    _context->Write("\n");
}

bool ScreenKeyboard::IsShown() const
{
    return _context->isInputPanelVisible();
}

int ScreenKeyboard::Openings() const
{
    return _context->Openings;
}

QRectF ScreenKeyboard::Field() const
{
    return _context->Place;
}
