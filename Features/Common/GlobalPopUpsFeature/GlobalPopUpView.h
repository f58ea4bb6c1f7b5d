/*
 * Carries messages from C++ to the interface: a listener registered in `Start` unpacks the
 * request's three texts, duration and colour into one signal.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/MyCustomScripts/TextReader.h"

/// Passes each `ShowGlobalPopUp` to QML.
class GlobalPopUpView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

signals:
    void messageArrived(const Words& words, double seconds, const QColor& color);

protected:
    void Start() override
    {
        Listen<Added<ShowGlobalPopUp>>(core, [this](CoreEntity request) {
            const auto& [persian, english, arabic, seconds, color] = request.Get<ShowGlobalPopUp>();
            // Only the Persian text is converted, and it happens here, so `Say` passes its texts
            // on unchanged.
            emit messageArrived({KestromUnicodeFixer::FixFromArabicToPersian(persian), english, arabic}, seconds, color);
        });
    }
};
