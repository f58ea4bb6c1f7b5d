pragma Singleton
import QtQuick

/// Addresses outside the application, for whoever runs the game. An empty one switches off what needs it.
QtObject {
    /// "host:port" of a public server whose answer proves internet access.
    readonly property string serverToPing: ""

    /// Web pages with the rules of Charbarg, Ridad and Cassino.
    readonly property var rulesPages: ["", "", ""]
}
