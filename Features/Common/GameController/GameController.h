#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/Festivals.h"

/// Runs all features in every frame. Also stores build settings and debug switches.
class GameController : public SceneObject, public Singleton<GameController> {
    Q_OBJECT
    QML_ELEMENT

public:
    enum class BuildType { Charbarg, Ridad, Cassino };
    enum class Backend { Playfab, Nakama };
    enum class Markets { Google, Bazaar, Myket };

    explicit GameController(QQuickItem* parent = nullptr);

    /// Calls `act` once after `seconds` of game time, but never in the current frame.
    static void DoActionWithDelay(float seconds, std::function<void()> act);
    /// Checks `predicate` in every frame, and calls `act` once as soon as it returns true.
    static void DoActionWithDelay(std::function<bool()> predicate, std::function<void()> act);
    /// Like `DoActionWithDelay`, but returns the routine, so that the caller can stop it.
    static Routine DoActionWithDelayEnumerator(float seconds, std::function<void()> act);

    /// Logs a message between colour tags, as in `<color=red>…</color>`. `LogViewer` displays these tags as plain text. Only green, yellow
    /// (`NoticeYellow`), red, blue, cyan and magenta are supported. Other colours result in `<color=>`.
    static void ColorfulDebug(const QString& message, const QColor& color);

    /// Logs in to PlayFab again, at most once every 30 seconds.
    Q_INVOKABLE void RefreshPlayfab();

    /// The game for which this program was built. `Application` sets it before the scenes are loaded.
    static inline BuildType BuiltFor = BuildType::Charbarg;

    BuildType _BuildType = BuiltFor;
    Markets CurrentMarket = Markets::Google;
    Backend CurrentBackend = Backend::Nakama;
    QString GameVariant = "1";
    /// Logs in with test account number `PcBuildNewPlayer` instead of the device's own account.
    bool PcBuild = false;
    int PcBuildNewPlayer = 0;
    /// Despite its name, this only controls whether the player receives their group's chat messages. Set to false until the next restart
    /// if "NewServer" is missing from the title data (the back end's settings for all players).
    bool UseNewNetworkingSystem = true;

    // Enables the developer tools, and the switches in the "Debug" section of configuration.ini, such as `AutoPlay`.
    bool IsDebugMode = false;
    bool IsDebugErrorMode = false;
    /// Enables the log and shows critical errors on the screen, even without debug mode. `LogError` messages only count as critical if
    /// `IsDebugErrorMode` is set.
    bool TURNONREPORTERONLYFORTHISBUILD = false;
    /// Plays the local player's cards automatically in matches against the computer.
    bool AutoPlay = false;
    /// Selects the game Ridad when the application starts.
    bool Ridad = false;
    bool TestJackSoor = false;
    bool TestyStart = false;
    bool ShowOpponentsCards = false;
    bool DontLoseWithTurnTimer = false;
    bool UnlimmitedTurnTime = false;
    /// Makes the configured back end override the preference "BackendNew".
    bool ForceBackend = false;
    bool OnlyUseAlternativeBackend = false;
    FestivalMode FakeEvent = FestivalMode::None;
    bool Redirector = false;
    /// Sends random messages to the public chat room, without the spam limit.
    bool SendRandomMessageForTesting = false;
    /// Prevents online matches against the computer.
    bool TestNoBotMode = false;
    /// Omits "MetaData", the player's profile, from their properties on the room server. Matches against other players then don't start.
    bool DontSendMetaDataTest = false;
    bool TestHighPing = false;
    /// Matches the player only with others who have enabled this switch.
    bool FakeGameVariant = false;
    /// Prevents the player from being matched with anybody, by using a random game variant.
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
