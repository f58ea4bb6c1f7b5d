#pragma once

#include "Ecs/Store.h"
#include "Tests/Harness/Soak/Journal.h"

#include <map>
#include <set>

class QQuickWindow;

/// Checks the application during a `Walk`, for example that no balance changes without a reason. The checks continue across restarts of the
/// application.
class Auditor {
public:
    explicit Auditor(Journal& journal);

    /// Call this whenever the application starts.
    void OnStart();
    /// Checks the coins, the gems, the experience and the loading overlay.
    void CheckFrame(float seconds);
    void CheckPossessions();
    /// Checks that the numbers of components, entities and objects, and the used memory, haven't grown much since the first call after
    /// `OnStart`. Call this only at the menu, with no window open.
    void CheckGrowth(const QQuickWindow& window);

    /// The largest growth of each measured quantity within one run of the application.
    QMap<QString, int> Growth;

private:
    struct Account {
        const char* Name;
        std::optional<int> Balance;
        /// The amounts of the requests that `CheckBalance` hasn't counted yet, by the ids of the requests' entities.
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
