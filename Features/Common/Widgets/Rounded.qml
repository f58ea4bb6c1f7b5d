import QtQuick

/// A rectangle with smooth round corners. Qt's own painter smooths them only in what is turned, be it too little to see.
Rectangle { rotation: GraphicsInfo.api === GraphicsInfo.Software ? 0.001 : 0 }
