#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Shows friend requests from other players, and sends the player's answers.
class NakamaFriendRequestMono : public SceneObject, public Singleton<NakamaFriendRequestMono> {
    Q_OBJECT
    QML_ELEMENT
    /// The "id" (of the sender), "name", "avatar" and "isLoading" of each request. New requests appear at the top.
    Q_PROPERTY(Rows* requests READ Requests CONSTANT)
    Q_PROPERTY(int unanswered MEMBER _unanswered NOTIFY counted)

public:
    Rows* Requests() { return &_rows; }

    Q_INVOKABLE void OnAcceptClicked(const QString& senderId);
    Q_INVOKABLE void OnDeclineClicked(const QString& senderId);

signals:
    void counted();

protected:
    void Start() override;

private:
    struct FriendRequestView {
        QString SenderId;
        QString Name;
        QUrl Avatar;
        /// True while the player's answer is being sent.
        bool IsLoading = false;
    };

    enum class Reply { Accept, Decline };
    Routine SendReply(QString senderId, Reply reply);
    CoreEntity OpenRequestOf(const QString& senderId) const;
    void SetLoading(CoreEntity request, bool isLoading);
    void ShowRequests();

    std::map<CoreEntity, FriendRequestView> _views;
    Rows _rows{this};
    int _unanswered = 0;
};
