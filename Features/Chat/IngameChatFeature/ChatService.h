#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/Settings.h"

/// Provides the data for the match chat, such as its messages, who has muted it, and the player's report of the opponent.
class ChatService : public SceneObject, public Singleton<ChatService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* lines READ Lines CONSTANT)
    Q_PROPERTY(bool isOnlineTable READ IsOnlineTable NOTIFY changed)
    Q_PROPERTY(bool hasChat READ HasChat NOTIFY changed)
    Q_PROPERTY(bool isTextOn READ IsTextOn NOTIFY changed)
    /// Whether rude stickers are shown.
    Q_PROPERTY(bool areBadWordsOn READ AreBadWordsOn NOTIFY changed)
    Q_PROPERTY(int unread READ Unread NOTIFY changed)
    /// The opponent's message that is shown on the table for a few seconds, or empty.
    Q_PROPERTY(QString receivedLine MEMBER _receivedLine NOTIFY changed)
    Q_PROPERTY(bool isMuted READ IsMuted NOTIFY changed)
    Q_PROPERTY(bool hasOpponentMuted READ HasOpponentMuted NOTIFY changed)
    Q_PROPERTY(bool isOpponentBanned READ IsOpponentBanned NOTIFY changed)
    Q_PROPERTY(QVariantMap ban READ Ban NOTIFY changed)
    Q_PROPERTY(Report report READ CurrentReport NOTIFY changed)
    Q_PROPERTY(Notice notice MEMBER _notice NOTIFY changed)

public:
    enum Report { NoReport, ReportOffered, ReportUnderWay, ReportConfirmed };
    Q_ENUM(Report)
    enum Notice { NoNotice, SelfMuted, OpponentMuted, OpponentBanned };
    Q_ENUM(Notice)

    /// Newest first.
    Rows* Lines() { return &_lines; }
    bool IsOnlineTable() const { return GameModes::IsOnlineTable(); }
    /// Returns whether the match has a chat. A turbo match leaves no time for one.
    bool HasChat() const { return IsOnlineTable() && GameModes::CurrentMode() != GameMode::OnlineTurbo; }
    bool IsTextOn() const { return core.Is<SettingTextChat>(); }
    bool AreBadWordsOn() const { return core.Is<SettingBadWords>(); }
    int Unread() const { return ValueOf<GotNewIngameChatMessage>(); }
    bool IsMuted() const { return core.Is<SelfIngameChatMute>(); }
    bool HasOpponentMuted() const { return core.Is<OpponentIngameChatMute>(); }
    bool IsOpponentBanned() const { return core.Is<OpponentForceMuted>(); }
    /// Returns the details of the player's ban, or an empty map if the player isn't banned. The keys are:
    ///
    /// - "reason": the reason for the ban
    /// - "days": the number of days left
    /// - "lastHours": a message with the remaining time, or empty if a day or more is left
    QVariantMap Ban() const;
    Report CurrentReport() const { return core.Is<ChatReportAvailable>() ? ReportOffered : _report; }

    Q_INVOKABLE void SetPanelOpen(bool isOpen);
    Q_INVOKABLE void OnOpponentForcedMuteExplainedClicked() { _noticeShowing = ShowNotice(OpponentBanned, 4); }

signals:
    void matchLeft();

protected:
    void Start() override;
    void Update() override;

private:
    void SetReport(Report report);
    Routine ShowNotice(Notice notice, float seconds = 3);
    Routine ShowLine(QString line);
    void HideLine();

    Rows _lines{this};
    bool _areLinesStale = false;
    Report _report = NoReport;
    Notice _notice = NoNotice;
    Routine _noticeShowing;
    QString _receivedLine;
    Routine _lineShowing;
};
