#pragma once

#include "Engine/Rows.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"

class FriendsPanelView : public SceneObject, public Singleton<FriendsPanelView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* mainPanel MEMBER MainPanel)
    /// The data of each friend from `FriendsService::RowOf`, sorted by `FriendPresence::Recency`.
    Q_PROPERTY(Rows* friends READ Friends CONSTANT)
    /// The "id" and "name" of each blocked player. The "id" is `BlockedPerson::Id`, not the player's id.
    Q_PROPERTY(Rows* blocked READ Blocked CONSTANT)
    Q_PROPERTY(QString myId READ MyId NOTIFY changed)
    /// True if the current back end requires the other player's consent before they become a friend.
    Q_PROPERTY(bool addingNeedsConsent READ AddingNeedsConsent NOTIFY changed)
    /// True if friends may be missing from the list, because it comes from Nakama instead of PlayFab. Always false if Nakama has priority
    /// over PlayFab (`NakamaPriority`).
    Q_PROPERTY(bool mayLackFriends READ MayLackFriends NOTIFY changed)
    Q_PROPERTY(bool isConnected READ IsConnected NOTIFY changed)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY changed)
    Q_PROPERTY(bool isLoading MEMBER IsLoading NOTIFY changed)
    Q_PROPERTY(Words slotsPrice READ SlotsPrice NOTIFY changed)
    Q_PROPERTY(bool isPriceInDollars READ IsPriceInDollars NOTIFY changed)
    /// The name shown when asking whether to remove or block a player. Empty if the player isn't a friend.
    Q_PROPERTY(QString askedName MEMBER _askedName NOTIFY changed)

public:
    Rows* Friends() { return &_friends; }
    Rows* Blocked() { return &_blocked; }
    static QString MyId() { return BackendService::LocalId(); }
    static bool AddingNeedsConsent() { return BackendService::CurrentBackend() == MyCurrentBackend::Nakama; }
    static bool MayLackFriends();
    static bool IsConnected() { return PhotonChatService::IsConnected(); }
    static bool IsLocked() { return core.Is<LockedPanels>(); }
    static Words SlotsPrice();
    static bool IsPriceInDollars();

    /// Opens the friends page. If a passcode is set, asks for it first.
    Q_INVOKABLE static void OnButtonClicked();
    static void OnFriendsPanelClickedAction();
    Q_INVOKABLE static void OnConnectToFriendsServerClicked();
    Q_INVOKABLE static void CopyMyId();
    Q_INVOKABLE static void BuySlots();

    MyCustomPanel* MainPanel = nullptr;
    /// True until the player first opens the page. Until then, the list is loaded without a loading indicator.
    bool FirstTime = true;
    void ShowLoadingFromNowOn() { FirstTime = false; }
    bool IsLoading = false;

signals:
    void added();
    void addingFailed();

protected:
    void Start() override;
    void Update() override;

private:
    void ListenToPage();
    void ListenToFriends();
    void ListenToLoading();
    void ListenToQuestions();

    void SetLoading(bool isLoading);
    Routine EndLoadingSoon();
    void AskAbout(const QString& id, const QString& window);
    void ShowFriends();
    void ShowBlocked();

    Rows _friends{this};
    Rows _blocked{this};
    bool _areFriendsStale = true;
    QString _askedName;
    Routine _loadingEnd;
};
