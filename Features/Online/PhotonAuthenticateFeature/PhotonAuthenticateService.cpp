#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateService.h"

#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/OnlineRules.h"
#include "Features/Online/PhotonCallBacksFeature/PhotonCallBacksService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static void BeginSearch()
{
    core.Set<OpponentWanted>();
    core.Replace<AuthenticatingToMasterServerInProgress>().Replace<DecreasingTimerCore>(VelloranMirror::AnswerTime);
}

void PhotonAuthenticateService::AuthenticateToMasterServer(ConnectToMirrorFrom fromWhere)
{
    if (fromWhere == ConnectToMirrorFrom::MatchMaking && BackendTitleService::Setting("CheckAdsBeforeMm")
        && core.Is<InterstitialInProgress>())
        return Say({"در حال بررسی سرور، لطفا کمی صبر کنید", "Checking Server status, Please wait a little.",
                       "جارٍ التحقق من حالة الخادم، يرجى الانتظار قليلاً."},
            4);
    if (!core.Has<GameVariant>())
        return Say({"اطلاعات بازی بصورت کامل از سرور دانلود نشده است، لطفا بازی را مجددا اجرا کنید",
                       "The game information is not fully downloaded from the server, please run the game again.",
                       "لم يتم تنزيل معلومات اللعبة بالكامل من الخادم ، يرجى تشغيل اللعبة مرة أخرى."},
            4);
    OnlineRules::NameTableForMatchmaking();
    BeginSearch();
    VelloranMirror::ConnectToTheMaster(fromWhere);
}

static Routine Disguise()
{
    BeginSearch();
    const auto search = core.Holder<OpponentWanted>();
    co_await Seconds(2);
    if (search)
        PhotonCallBacksService::StartDisguised();
}

void PhotonAuthenticateService::BotOnlyAuthentiate()
{
    _disguise = Disguise();
}

void PhotonAuthenticateService::OnApplicationPause(bool isPaused)
{
    VelloranMirror::Disconnect("pause");
    if (!isPaused)
        return;
    AnalyticsService::SendCustomEvent("Disconnected_Cause:_App Paused");
    if (core.Is<OnlineMatchVsBot>())
        core.Set<GamePausedOnVsBotMatch>();
    if (core.Is<OpponentWanted>())
        core.Set<MatchMakingInterrupted>();
}
