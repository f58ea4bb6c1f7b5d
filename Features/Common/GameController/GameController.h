#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/Festivals.h"

/// The host of the game: it builds the root feature list, steps it every frame, and holds what a build
/// is made for and its debug switches.
class GameController : public SceneObject, public Singleton<GameController> {
    Q_OBJECT
    QML_ELEMENT

public:
    enum class BuildType { Charbarg, Ridad, Cassino };
    enum class Backend { Playfab, Nakama };
    enum class Markets { Google, Bazaar, Myket };

    explicit GameController(QQuickItem* parent = nullptr);

    /// Calls `act` once after that much game time, always in a later frame.
    static void DoActionWithDelay(float seconds, std::function<void()> act);
    /// Calls `act` once when the predicate, tested every frame, holds.
    static void DoActionWithDelay(std::function<bool()> predicate, std::function<void()> act);
    /// The timed form as a routine, for who wants to be able to stop it.
    static Routine DoActionWithDelayEnumerator(float seconds, std::function<void()> act);

    /// A line of the log in one of the standard colours.
    static void ColorfulDebug(const QString& message, const QColor& color);

    /// The refresh control: logs in to the back end again, at most every 30 seconds.
    Q_INVOKABLE void RefreshPlayfab();

    /// The game that the application is built for, set before its scenes load.
    static inline BuildType BuiltFor = BuildType::Charbarg;

    BuildType _BuildType = BuiltFor;
    Markets CurrentMarket = Markets::Google;
    Backend CurrentBackend = Backend::Nakama;
    QString GameVariant = "1";
    /// The logins use the test player of that number in place of the device.
    bool PcBuild = false;
    int PcBuildNewPlayer = 0;
    /// The chat goes over the realtime server. Title data without "NewServer" end that for the run.
    bool UseNewNetworkingSystem = true;

    // Debug switches. Those that change rules, networking or the back end count in debug mode only.
    bool IsDebugMode = false;
    bool IsDebugErrorMode = false;
    /// Errors are logged and shown on the screen without debug mode too.
    bool TURNONREPORTERONLYFORTHISBUILD = false;
    /// The local seat is played automatically.
    bool AutoPlay = false;
    /// Starts with that game.
    bool Ridad = false;
    bool TestJackSoor = false;
    bool TestyStart = false;
    /// The opponent's hand lies open.
    bool ShowOpponentsCards = false;
    bool DontLoseWithTurnTimer = false;
    bool UnlimmitedTurnTime = false;
    /// Keeps `CurrentBackend` as it is configured, whatever was chosen for the next start.
    bool ForceBackend = false;
    bool OnlyUseAlternativeBackend = false;
    FestivalMode FakeEvent = FestivalMode::None;
    bool Redirector = false;
    /// Writes nonsense into the public room, without a limit.
    bool SendRandomMessageForTesting = false;
    /// The computer never takes the other seat of an online table.
    bool TestNoBotMode = false;
    /// Opponents are not told who the player is.
    bool DontSendMetaDataTest = false;
    bool TestHighPing = false;
    /// The player meets only others who have this switched on too.
    bool FakeGameVariant = false;
    /// The player meets nobody.
    bool randomGameVariant = false;

protected:
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void ReadConfiguration();
    void ReadDebugSwitches();
    Routine CountDownToRefresh();

    std::unique_ptr<AllFeature> _systems;
    Routine _refreshCooldown;
    int _secondsToRefresh = 30;
};
