#pragma once

#include "Engine/SceneObject.h"

struct Ban;

/// Shows a banned player a window that can't be closed, and counts the bans.
class BanView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString reason MEMBER _reason NOTIFY changed)
    Q_PROPERTY(int daysLeft MEMBER _daysLeft NOTIFY changed)

public:
    Q_INVOKABLE static void Quit();

protected:
    void Start() override;

private:
    void OnBan(const Ban& ban);
    static void CountOnce(const Ban& ban);

    QString _reason;
    int _daysLeft = 0;
};
