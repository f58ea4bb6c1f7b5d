/*
 * Runs one keypad for two purposes, depending on whether a passcode exists. Without one, the
 * player enters four digits, presses the set button and confirms, which stores them. With one, the
 * fourth digit starts the check at once, and a correct entry opens what `CurrentAskedPanel` names.
 * That field must therefore be set before the panel opens.
 */
#include "Features/Shell/PanelsPasswordFeature/PanelPasswordsView.h"

#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsPanelView.h"

void PanelPasswordsView::Start()
{
    // `HasPassword` reads state outside this object, so QML has to be told when a passcode appears
    // or disappears elsewhere, for example through an administrator's reset.
    Listen<Added<LockedPanels>, Removed<LockedPanels>>(core, [this] { emit changed(); });
    Listen<Added<ShowPasswordPanel>>(core, [this](CoreEntity request) {
        CurrentAskedPanel = request.Get<ShowPasswordPanel>().Guarded;
        PasswordsPanel->OpenPanel();
    });
    // Digits from an earlier, abandoned entry are cleared each time the panel is about to open.
    connect(PasswordsPanel, &MyCustomPanel::actionBeforeOpen, this, &PanelPasswordsView::ClearInput);
}

void PanelPasswordsView::OnOpenFromSettingsClicked()
{
    CurrentAskedPanel = PasscodeGuards::ResetPassword;
    PasswordsPanel->OpenPanel();
}

void PanelPasswordsView::ClearInput()
{
    Input.clear();
    AreYouSure = false;
    emit changed();
}

void PanelPasswordsView::OnPasscodeKeysClicked(int digit)
{
    // Further digits are ignored once there are four. Otherwise the length would pass four and
    // `IsComplete` would become false again.
    if (IsComplete())
        return;
    Input += QString::number(digit);
    emit changed();
    if (IsComplete() && HasPassword())
        CheckPassword();
}

void PanelPasswordsView::OnBackSpaceKeysClicked()
{
    Input.chop(1);
    emit changed();
}

void PanelPasswordsView::OnSetThisPasswordClicked()
{
    AreYouSure = CanSubmit();
    emit changed();
}

void PanelPasswordsView::OnAreYouSureYesClicked()
{
    // Checked again because backspace may have shortened the input while the question was shown.
    if (!CanSubmit())
        return;
    PanelPassword::Set(Input);
    ClearInput();
    PasswordsPanel->ClosePanel();
    Say({"رمزگذاری انجام شد.", "Encryption done.", "تم التشفير."});
}

void PanelPasswordsView::CheckPassword()
{
    // Copied first, because `ClearInput` empties `Input`. Clearing it before the checks lets the
    // next attempt start afresh, whatever the result.
    const auto digits = Input;
    ClearInput();
    // Comes before the comparison, so that even the correct passcode is rejected during a
    // lock-out.
    if (PanelPassword::IsLockedOut())
        return SayLockedOut();
    if (!PanelPassword::IsRight(digits))
        return CountAndReportWrongTry();
    PanelPassword::SetWrongTries(0);
    OpenGuarded(CurrentAskedPanel);
}

void PanelPasswordsView::OpenGuarded(PasscodeGuards guarded)
{
    switch (guarded) {
    case PasscodeGuards::Friends:
        FriendsPanelView::OnFriendsPanelClickedAction();
        return PasswordsPanel->ClosePanel();
    case PasscodeGuards::ChatRoom:
        core.Create<OnPublicChatRoomPanelClicked>();
        return PasswordsPanel->ClosePanel();
    // The panel stays open here. As no passcode exists any more, the keypad now accepts a new one.
    case PasscodeGuards::ResetPassword:
        PanelPassword::Forget();
        emit changed();
        Say({"تنظیمات کلمه عبور شما ریسِت شد.", "Your password settings have been reset.", "تمت إعادة تعيين إعدادات كلمة المرور الخاصة بك."},
            {.Seconds = 5});
    }
}

void PanelPasswordsView::CountAndReportWrongTry()
{
    constexpr int maxTries = 5;
    const auto tries = PanelPassword::WrongTries() + 1;
    // Stored at once, so restarting the application doesn't give the player new attempts.
    PanelPassword::SetWrongTries(tries);
    const auto count = QString::number(tries), total = QString::number(maxTries);
    Say({"رمز اشتباه است! تلاش " + count + " از " + total, "Password is wrong! Attempt " + count + " of " + total,
            "كلمة السر خاطئة! المحاولة " + count + " من " + total},
        {.Seconds = 5, .Color = NoticeYellow});
    // The fourth wrong entry shows "4 of 5" and ends here. The fifth shows "5 of 5" and goes on to
    // the lock-out.
    if (tries < maxTries)
        return;
    PanelPassword::LockOut();
    SayLockedOut();
}

void PanelPasswordsView::SayLockedOut()
{
    Say({".ورود بیش از حد رمز اشتباه! با پشتیبانی تماس بگیرید", "Enter too many wrong passwords! Contact support.",
            "أدخل الكثير من كلمات المرور الخاطئة! اتصل بالدعم."},
        {.Seconds = 5, .Color = Qt::red});
    PasswordsPanel->ClosePanel();
}
