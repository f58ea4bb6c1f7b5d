#pragma once

#include "Ecs/Store.h"
#include "Tests/Harness/Soak/Journal.h"

#include <map>
#include <set>

class QQuickWindow;

/// Holds the game to its promises, across all starts of the application.
class Auditor {
public:
    explicit Auditor(Journal& journal);

    /// The application starts anew.
    void OnStart();
    /// Coins, gems, experience and the overlay.
    void CheckFrame(float seconds);
    void CheckPossessions();
    /// At the bare menu, where all should be as it was the last time.
    void CheckGrowth(const QQuickWindow& window);

    /// The most that each kind of thing has grown within one run of the application.
    QMap<QString, int> Growth;

private:
    struct Account {
        const char* Name;
        std::optional<int> Balance;
        /// Those that were not carried out until this frame.
        std::map<Ecs::Id, int> Requests;
        std::set<qint64> FormerBalances;
    };

    void CheckBalance(Account& account, int balance, int highestFactor);
    void CheckSize(const QString& name, qint64 size, int mostGrowth);

    Journal& _journal;
    Account _coins{"coins"}, _gems{"gems"};
    int _experience = 0;
    std::set<std::pair<int, int>> _possessions;
    float _overlaySeconds = 0;
    bool _isBoosted = false;
    bool _isFirstFrame = true;
    QHash<QString, qint64> _firstSizes;
    std::vector<Ecs::Listener> _listeners;
};
