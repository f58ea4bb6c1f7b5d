import QtQuick
import Game

/// Shows full-screen ads, and contains tools for testing them.
NewAdvertisementMono {
    AdCard { anchors.fill: parent }

    Plug {
        slot: "test.tools"
        order: 50

        Column {
            id: tools

            spacing: Theme.gap

            TestTool { width: tools.width; name: "Ad diagnostics"; onClicked: AdDiagnostics.DiagnosticsReport() }
            TestTool { width: tools.width; name: "Start AdMob"; onClicked: AdDiagnostics.TestInitAdmob() }
            Repeater {
                model: ["AdmobRewarded", "AdmobInterstitial", "AdmobAppOpen", "TapsellRewarded", "TapsellInterstitial", "AdiveryRewarded", "AdiveryInterstitial"]

                TestTool {
                    required property string modelData

                    width: tools.width
                    name: "Test ad: " + modelData
                    onClicked: AdDiagnostics.ShowTestAd(modelData)
                }
            }
        }
    }
}
