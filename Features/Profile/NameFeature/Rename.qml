import QtQuick
import Game

RenameView {
    id: view

    /// The player's current name.
    required property string name

    component NameField: InputField {
        width: parent.width
        isOneLine: true
        maximumLength: view.longestName
        persian: "نام تازه"
        english: "New name"
        arabic: "الاسم الجديد"
    }

    component Rules: Label {
        width: parent.width
        fontSize: Theme.smallSize
        color: Theme.textDim
        persian: "از 3 تا 25 حرف، بدون علامت‌هایی مثل خط تیره و ویرگول"
        english: "3 to 25 letters, no symbols like dashes or commas"
        arabic: "من 3 إلى 25 حرفًا، دون رموز مثل الشرطة والفاصلة"
    }

    anchors.fill: parent

    Panel {
        id: rename

        objectName: "rename"
        title { persian: "تغییر نام"; english: "Change your name"; arabic: "تغيير الاسم" }
        onActionBeforeOpen: view.SetRenamePrice()

        Lazy {
            Column {
                spacing: 36

                NameField {
                    id: field

                    function offerName() {
                        text = view.name;
                        takeFocus();
                    }

                    objectName: "Name field"
                    onAccepted: view.OnSubmitNameClicked(text)
                    onVisibleChanged: if (visible) offerName()
                    Component.onCompleted: offerName()
                }
                Rules {}

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    height: 70
                    spacing: 14

                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: view.price !== 0
                        persian: "هزینه"
                        english: "Price"
                        arabic: "السعر"
                    }
                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: view.price === 0
                        heavy: true
                        persian: "رایگان"
                        english: "Free"
                        arabic: "مجانا"
                    }
                    Image {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: view.price !== 0
                        source: "qrc:/Assets/Icons/gem.svg"
                        sourceSize: Qt.size(64, 64)
                    }
                    Digits {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: view.price > 0
                        number: view.price
                        fontSize: Theme.buttonSize
                    }
                    Item { visible: view.price < 0; width: 70; height: 70; Spinner { anchors.centerIn: parent; scale: 0.3 } }
                }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "تغییر نام"
                    english: "Use this name"
                    arabic: "اعتمد هذا الاسم"
                    width: 520
                    onClicked: view.OnSubmitNameClicked(field.text)
                }
            }
        }
    }

    Panel {
        objectName: "refused-name"
        title { persian: "این نام پذیرفته نیست"; english: "Choose another name"; arabic: "الاسم غير مقبول" }

        Lazy {
            Column {
                spacing: 36

                NameField { id: other; onAccepted: view.OnSubmitThisNameFromNameContainsBadCharsPanelClicked(text) }
                Rules {}

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "ثبت"
                    english: "Save"
                    arabic: "حفظ"
                    onClicked: view.OnSubmitThisNameFromNameContainsBadCharsPanelClicked(other.text)
                }
            }
        }
    }
}
