#pragma once

#include "Engine/SceneObject.h"

struct TitleView {
    /// 1000 is what everybody starts with.
    int Id = 1000;
    QString Persian;
    QString English;
    QString Arabic;
};

/// What players can be called under their names.
class TitleService : public SceneObject, public Singleton<TitleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::vector<TitleView> TitleViews{
        {1000, "تازه‌وارد", "Newcomer", "وافد جديد"},
        {1001, "حریف خوش‌اخلاق", "Good Sport", "خصم لطيف"},
        {1002, "ماهیگیر", "Angler", "صياد السمك"},
        {1003, "دست طلایی", "Golden Hand", "اليد الذهبية"},
        {1004, "استاد کارت", "Card Master", "سيد الأوراق"},
    };
};
