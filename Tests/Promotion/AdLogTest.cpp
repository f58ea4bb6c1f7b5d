/*
 * Records what the ad and push code logs in debug mode and compares it with exact texts. A Qt
 * message handler appends each line to a shared list; a test triggers an action, lets time run and
 * then looks at what was added. Debug mode and an empty list have to be in place before the
 * action.
 */
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdDiagnostics.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/Notifications/NotificationService.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/TestServer.h"

namespace {

/// A test fixture that turns on debug mode and records the log in `lines`.
class AdLog : public OnlineWorld {
protected:
    AdLog()
    {
        lines.clear();
        server.Get<Local::PromotionPart>().Ads.HasOnlyVideos = false;
        Step();
        GameController::instance().IsDebugMode = DebugService::IsEnabled = true;
    }
    ~AdLog() override
    {
        DebugService::IsEnabled = false;
        qInstallMessageHandler(_before);
    }

    static NewAdvertisementMono& Mediator() { return NewAdvertisementMono::instance(); }

    static std::string Take(const QString& pattern)
    {
        // Empties the whole list, including lines that do not match, so the next call sees just
        // what was logged after this one.
        return std::exchange(lines, {}).filter(QRegularExpression(pattern)).join('|').toStdString();
    }

    static inline QStringList lines;

private:
    // Qt takes a plain function pointer here, so the lambda cannot capture the fixture. That is
    // why the list is static and needs clearing for each test.
    QtMessageHandler _before = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString& line) { lines += line; });
};

} // namespace

TEST_F(AdLog, TheConsentStepsAreLoggedAndAlwaysEndInLoading)
{
    const std::tuple<bool, const char*, const char*> cases[] = {
        {false, "nothing", "1 2 3 4 13 14 6 8 9"},
        {true, "nothing", "1 2 3 4 13 14 5 10 11 13 8 14 9"},
        {true, "AdMob/consent", "1 2 3 7 8 9"},
        {true, "AdMob/form", "1 2 3 4 13 15 8 9"},
    };
    for (const auto& [isRequired, failing, steps] : cases) {
        Restart();
        server.StopFailing();
        server.Fail(failing, Local::Failure::Error());
        server.Get<Local::PromotionPart>().Ads.IsConsentRequired = isRequired;
        Step();
        GameController::instance().IsDebugMode = DebugService::IsEnabled = true;
        lines.clear();
        // This first use after the restart sets off the consent steps, so the list had to be
        // cleared before it.
        Mediator();
        RunFor(1);
        Mediator().Networks.Screen.Close();
        RunFor(1);
        // Lines such as "RequestConsent 1" and "RequestConsent 2" are reduced to "1 2".
        EXPECT_EQ(lines.filter("RequestConsent").join(' ').remove("RequestConsent ").toStdString(), steps);
        // Six ads must be cached in each case, so neither a failed consent request nor a failed
        // form may block loading.
        EXPECT_EQ(lines.filter(" cached!").size(), 6);
        for (const auto& provider : AdProvider::All)
            EXPECT_TRUE(lines.filter(provider.Unit()).isEmpty()) << provider.Name;
    }
}

TEST_F(AdLog, TestAdsDoNotUseTheCache)
{
    const std::pair<const char*, const char*> cases[] = {
        {"AdmobRewarded", "AdMob Rewarded Test Ad Loaded|AdMob Rewarded Test Ad Reward callback triggered|AdMob Rewarded Test Ad Closed"},
        {"AdmobAppOpen", "AdMob AppOpen Test Ad Loaded|AdMob AppOpen Test Ad Closed"},
        {"TapsellRewarded",
            "Tapsell Rewarded Test Ad Ready|Tapsell Rewarded OnOpened|Tapsell Rewarded OnRewarded|Tapsell Rewarded OnClosed"},
        {"AdiveryInterstitial", "Requesting Adivery Interstitial Test Ad...|Adivery Interstitial Test Ad Loaded"},
    };
    Mediator();
    // Let the mediator fill its cache first.
    RunFor(6);
    for (const auto& [provider, told] : cases) {
        AdDiagnostics::ShowTestAd(provider);
        RunFor(6);
        Mediator().Networks.Screen.Close();
        // Closing the ad adds its last line for some providers, so the log is taken afterwards.
        EXPECT_EQ(Take("Test Ad|Tapsell Rewarded On"), told);
    }
    AdDiagnostics::DiagnosticsReport();
    // Only lines containing "False" are kept, so one more such line in the report would fail the
    // test.
    EXPECT_EQ(Take("False"), "adiveryInterstitialPrepared: True isLoaded: False");
}

TEST_F(AdLog, PushMessagesAreLoggedWithoutTheToken)
{
    // The second message has no title and must still be logged.
    server.Get<Local::PromotionPart>().WaitingPushMessages = {Json{{"title", "Tournament"}}, Json::Object()};
    NotificationService::instance();
    RunFor(1);
    EXPECT_EQ(Take("Push|FCM"),
        "FCM token copied to clipboard.|FCM token copied to clipboard.|Push received: Tournament|Push received: No title");
}
