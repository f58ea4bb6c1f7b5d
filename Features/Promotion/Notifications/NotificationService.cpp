/*
 * Schedules local reminders when the application is paused, and cancels them again when it
 * resumes. Whether the player allows this is stored as `SettingNotificationAllowed` in `core`, so
 * `IsAllowed` can be static, and a change of the setting is passed on to QML through `changed`.
 * `Start` also registers the "default" channel and requests a token for push messages, whose
 * arrival is just logged.
 */
#include "Features/Promotion/Notifications/NotificationService.h"

#include "Engine/Configuration.h"
#include "Engine/Random.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Settings.h"

namespace {

// Both texts list their translations in the order Persian, English, Arabic. A new reminder must
// keep this order.
struct Reminder {
    Words Title;
    Words Body;
};

// One of these is picked at random for each pause. The texts speak of tonight or bedtime, so they
// suit only the reminder that is due at 22:00.
const std::vector<Reminder> eveningReminders = {
    {{"میز آماده است", "Your table is ready", "الطاولة جاهزة"},
        {"یک بازی پیش از خواب؟", "One game before bed?", "مباراة واحدة قبل النوم؟"}},
    {{"چای و ورق", "Tea and cards", "شاي وورق"},
        {"چای با شما، ورق با ما.", "You bring the tea, we bring the cards.", "الشاي عليك والورق علينا."}},
    {{"حریف می‌طلبند!", "Opponents wanted!", "مطلوب منافس!"},
        {"ببینیم امشب چه کسی می‌برد.", "Let's see who wins tonight.", "لنرَ من يفوز الليلة."}},
    {{"ورق‌ها بُر خورده‌اند", "The cards are shuffled", "تم خلط الأوراق"},
        {"فقط جای شما خالی است.", "Only your seat is empty.", "لم يبقَ إلا مقعدك."}},
    {{"وقت بخیر!", "Good evening!", "مساء الخير!"},
        {"شاید امشب شب شانس شما باشد.", "Tonight may be your lucky night.", "قد تكون الليلة ليلة حظك."}},
};

const Reminder longAbsenceReminder = {{"دلمان برایتان تنگ شده", "We miss you", "اشتقنا إليك"},
    {"جای شما سر میز محفوظ است.", "We have kept your seat at the table.", "مقعدك على الطاولة محفوظ."}};

// 23 days, which is 1,987,200 seconds.
constexpr int longAbsenceSeconds = 23 * 24 * 3600;

/// Logs the arrival of a token. Despite the message, the token isn't copied to the clipboard.
void LogPushToken(const QString& /*token*/)
{
    DebugService::Log("FCM token copied to clipboard.");
}

} // namespace

void NotificationService::Start()
{
    Notifications.RegisterChannel({"default", "General Notifications", "Game notifications"});
    Listen<Added<SettingNotificationAllowed>, Removed<SettingNotificationAllowed>>(core, [this] { emit changed(); });
    _push.MessageReceived = [](const auto& title) { DebugService::Log("Push received: " + title.value_or("No title")); };
    _push.TokenReceived = LogPushToken;
    _push.RequestToken(Configuration::Text("Push/Address"), LogPushToken);
}

bool NotificationService::IsAllowed()
{
    return core.Is<SettingNotificationAllowed>();
}

void NotificationService::OnApplicationPause(bool isPaused)
{
    // Runs on pause and on resume. On resume, it removes reminders that a returning player no
    // longer needs. On pause, it prevents duplicates, and it comes before the permission check so
    // that nothing stays scheduled once the player has disallowed notifications.
    CancelAllPendingLocalNotification();
    if (isPaused && IsAllowed())
        SetNotifications();
}

void NotificationService::SetNotifications()
{
    constexpr int secondsToTest = 10;
    // In this debug setup, the test notification replaces both reminders.
    if (GameController::instance().IsDebugMode && Configuration::IsOn("Debug/TestNotification"))
        return ScheduleLocalNotification(secondsToTest, "Test Notification", "This is a test notification");
    const auto now = VlDateTime::Now();
    const auto& evening = Random::Pick(eveningReminders);
    ScheduleLocalNotification(SecondsToEvening(now.Hour, now.Minute), evening.Title.InCurrentLanguage(), evening.Body.InCurrentLanguage());
    ScheduleLocalNotification(
        longAbsenceSeconds, longAbsenceReminder.Title.InCurrentLanguage(), longAbsenceReminder.Body.InCurrentLanguage());
}

// Counts the full hours to 21:00 and then adds the rest of the current hour. At 20:15, that is 1
// hour and 45 minutes, or 6300 seconds. From 22:00 on, the target is tomorrow: at 22:30, the
// result is 23 hours and 30 minutes, and at exactly 22:00 it is 24 hours, never 0.
int NotificationService::SecondsToEvening(int hour, int minute)
{
    constexpr int lastFullHour = 21;
    const auto daysAhead = hour <= lastFullHour ? 0 : 1;
    const auto fullHours = lastFullHour + 24 * daysAhead - hour;
    return fullHours * 3600 + (60 - minute) * 60;
}

void NotificationService::ScheduleLocalNotification(int delay, const QString& title, const QString& text)
{
    // UTC works here because the delay counts from the present moment, whatever the player's time
    // zone.
    Notifications.Schedule({title, text, ":/Assets/Ads/ic_large_em_default.svg", QDateTime::currentDateTimeUtc().addSecs(delay)});
}
