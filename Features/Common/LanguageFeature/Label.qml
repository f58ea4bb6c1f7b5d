import QtQuick
import Game

/// A text on the screen, in the language of the interface.
TextWidget {
    id: label

    /// `Words` from the code, in place of the three below.
    property var words
    property alias persian: languages.myPersianString
    property alias english: languages.myEnglishString
    property alias arabic: languages.myArabicString
    property alias languages: languages
    /// Bold in every language.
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
        // The same in every language: by itself the Arabic font leaves far more room than its letters need.
        lineHeightMode: Text.FixedHeight
        lineHeight: label.fontSize * (1.5 + label.lineSpacing / 100)
        fontSizeMode: label.autoSize ? Text.Fit : Text.FixedSize
        minimumPixelSize: 16
        wrapMode: Text.WordWrap
        maximumLineCount: label.maximumLineCount
        elide: Text.ElideNone
        // Where layouts are mirrored, left is the side on which lines begin.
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
