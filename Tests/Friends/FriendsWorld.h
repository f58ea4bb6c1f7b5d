#pragma once

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsPanelView.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Shell/Input/InputService.h"
#include "Tests/Harness/MatchWorld.h"

/// A test fixture with a player who is logged in. `Account` and `Friend` create other players on the current back end.
class FriendsWorld : public MatchWorld {
protected:
    FriendsWorld() { FriendsPanelView::instance(); }

    void StartAgain()
    {
        Restart();
        FriendsPanelView::instance();
        EXPECT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
        RunFor(1);
    }

    void TurnToNakama()
    {
        server.TitleSetup.Set("NakamaPriority", "1");
        Preferences::Set("NakamaPriority", 1);
        StartAgain();
        ASSERT_EQ(Me(), server.MyNakamaId());
    }

    static bool IsOnNakama() { return BackendService::CurrentBackend() == MyCurrentBackend::Nakama; }
    static QString Me() { return BackendService::LocalId(); }

    QString Account(const QString& name)
    {
        const auto device = "device-of-" + name;
        const auto id = IsOnNakama() ? server.Nakama().FindOrCreatePlayer(device) : server.PlayFab().FindOrCreatePlayer(device);
        IsOnNakama() ? server.Nakama().SetProfile(id, name, "1001|1000|0") : server.PlayFab().SetPlayer(id, "DisplayName", name);
        return id;
    }

    /// Creates a player who has an account on each back end. Each account refers to the other one. Returns the PlayFab id and the Nakama
    /// id.
    std::pair<QString, QString> DoubleAccount(const QString& name)
    {
        const auto playFab = server.PlayFab().FindOrCreatePlayer("device-of-" + name),
                   nakama = server.Nakama().FindOrCreatePlayer("device-of-" + name);
        server.PlayFab().SetPlayer(playFab, "DisplayName", name);
        server.PlayFab().SetUserData(playFab, {{"BackendsId", playFab + "||" + nakama}});
        server.Nakama().SetProfile(nakama, name, "1001|1000|0");
        server.Nakama().SetObject(nakama, "UserData", "Charbarg", {{"BackendsId", playFab + "||" + nakama}});
        return {playFab, nakama};
    }

    /// Creates an account, makes it a friend of the player, and returns its id.
    QString Friend(const QString& name)
    {
        const auto id = Account(name);
        BackendService::AddFriend({id}, {});
        RunFor(0.1f);
        if (IsOnNakama())
            server.Nakama().AddFriend(id, Me());
        core.Create<UpdateFriendList>();
        RunFor(0.3f);
        return id;
    }

    /// Sends a private message to the player, as a client does.
    void Write(Peer& from, const QString& text)
    {
        from.Whisper(Me(), text + '|' + from.Id);
        RunFor(0.2f);
    }

    /// Returns the private messages that `peer` has received from the player.
    static QStringList Got(const Peer& peer)
    {
        return peer.ContentsReceived(VlmKeyCodes::Whisper).filter('|' + Me()).replaceInStrings('|' + Me(), "");
    }

    static QString Column(Rows* rows, const QString& field)
    {
        QStringList values;
        for (const auto& row : rows->All())
            values += row[field].toString();
        return values.join(' ');
    }
    static QString Names() { return Column(FriendsPanelView::instance().Friends(), "name"); }

    /// The text of the last pop-up.
    QString Told;

private:
    const Ecs::Listener _popUps
        = core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { Told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
};
