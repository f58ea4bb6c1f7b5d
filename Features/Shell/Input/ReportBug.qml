import QtQuick
import Game

/// The form for bug reports, and the window that thanks the player for a report.
ReportBugService {
    id: service

    property alias form: form

    thanksForReporting: thanks

    Panel {
        id: form

        objectName: "report-bug"
        title { persian: "گزارش خطا"; english: "Report a bug"; arabic: "الإبلاغ عن خطأ" }

        Lazy {
            Column {
                spacing: 36

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "چه کار می‌کردید و چه دیدید؟"
                    english: "What did you do, and what went wrong?"
                    arabic: "ماذا كنت تفعل، وما الخطأ الذي حدث؟"
                }

                InputField {
                    id: report

                    width: parent.width
                    height: 420
                    persian: "اینجا بنویسید"
                    english: "Type here"
                    arabic: "اكتب هنا"
                }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    enabled: report.draft.trim() !== ""
                    persian: "ارسال"
                    english: "Send"
                    arabic: "إرسال"
                    onClicked: {
                        form.ClosePanel();
                        service.SendReport(report.text);
                        report.text = "";
                    }
                }
            }
        }
    }

    Panel {
        id: thanks

        objectName: "report-thanks"
        title { persian: "ممنون!"; english: "Thank you!"; arabic: "شكرًا لك!" }

        Lazy {
            Column {
                spacing: 36

                Label {
                    width: parent.width
                    persian: "گزارش شما به بهتر شدن بازی کمک می‌کند."
                    english: "Your report helps to make the game better."
                    arabic: "بلاغك يساعد على تحسين اللعبة."
                }
                OkButton { onClicked: thanks.ClosePanel() }
            }
        }
    }
}
