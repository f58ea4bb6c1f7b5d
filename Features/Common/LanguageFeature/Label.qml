import QtQuick
import Game

/// Displays text in the current language.
TextWidget {
    id: label

    /// Sets `persian`, `english` and `arabic` at once, for example from a C++ `Words`.
    property var words
    property alias persian: languages.myPersianString
    property alias english: languages.myEnglishString
    property alias arabic: languages.myArabicString
    property alias languages: languages
    /// Makes the text bold in every language.
    property bool heavy: false
    property bool outlined: false
    property int maximumLineCount: 99

    persian: words?.persian ?? ""
    english: words?.english ?? ""
    arabic: words?.arabic ?? ""
    implicitWidth: drawn.implicitWidth
    implicitHeight: autoSize ? drawn.implicitHeight : drawn.lineCount * drawn.lineHeight
    fontFamily: "Noto Sans"
    fontSize: Theme.textSize
    color: Theme.text

    Text {
        id: drawn

        anchors.fill: parent
        text: label.drawnText
        textFormat: Text.PlainText
        color: label.color
        font.family: label.fontFamily
        font.pixelSize: label.fontSize
        font.bold: label.bold || label.heavy
        font.letterSpacing: label.fontSize * label.characterSpacing / 100
        // Use the same line height in every language. The Arabic font's own line height is far larger than its letters
        // need.
        lineHeightMode: Text.FixedHeight
        lineHeight: label.fontSize * (1.5 + label.lineSpacing / 100)
        fontSizeMode: label.autoSize ? Text.Fit : Text.FixedSize
        minimumPixelSize: 16
        wrapMode: Text.WordWrap
        maximumLineCount: label.maximumLineCount
        elide: Text.ElideNone
        // In mirrored layouts, `Text.AlignLeft` aligns the text to the right, where Persian and Arabic lines begin.
        horizontalAlignment: label.horizontalAlignment
        verticalAlignment: label.verticalAlignment
        style: label.outlined ? Text.Outline : Text.Normal
        styleColor: Theme.textOutline
    }

    LanguageChangerMono {
        id: languages

        myText: label
        isPersianAutoSize: label.autoSize
        isEnglishAutoSize: label.autoSize
        isArabicAutoSize: label.autoSize
    }
}
