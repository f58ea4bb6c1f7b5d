#include "Features/Shell/SettingsFeature/SettingsFeature.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Shell/SettingsFeature/Components.h"

#include <optional>

// The codes are in the title data and those that the player has used in the user data, both as entries of
// code, reward and number joined by "_", the entries by "-".

/// From the first question to the back end until its last answer. A second claim meanwhile could read the used
/// codes as they were, and be rewarded too.
struct RedeemingGiftCode {
    using Kind = Core<Unique>;
};

namespace {

constexpr auto key = "GiftCodes";

struct Gift {
    QString Entry;
    QString Reward;
    int Number = 0;
};

template <class Request>
void Give(int number)
{
    core.Create<Request>(number);
}

const QHash<QString, void (*)(int)> rewards = {
    {"AV", Give<UnlockAvatar>},
    {"BR", Give<UnlockBorders>},
    {"CB", Give<UnlockCardBack>},
    {"ST", Give<UnlockEmoji>},
    {"G", Give<IncreaseGem>},
    {"C", Give<IncreaseCredit>},
    {"P", Give<BoughtPlusMemberShip>},
};

std::optional<Gift> FindGift(const QString& entries, const QString& code)
{
    for (const auto& entry : entries.split('-')) {
        const auto fields = entry.split('_');
        bool hasNumber = false;
        const auto number = fields.value(2).toInt(&hasNumber);
        if (hasNumber && !code.isEmpty() && fields.first() == code)
            return Gift{entry, fields[1], number};
    }
    return {};
}

bool IsUsed(const QString& entries, const QString& code)
{
    return std::ranges::any_of(entries.split('-'), [&](const QString& entry) { return entry.section('_', 0, 0) == code; });
}

void SayNotDownloaded(const QString& place)
{
    Say({"اطلاعات بازی به صورت کامل دانلود نشده است. لطفا بازی را ببندید و دوباره باز کنید." + place,
        "The game information has not been fully downloaded. Please close the game and open it again. " + place,
        "لم يتم تنزيل معلومات اللعبة بالكامل. الرجاء إغلاق اللعبة وفتحها مرة أخرى. " + place});
}

void SayWentWrong(const QString& place)
{
    Say({"مشکلی پیش آمده است، لطفا مجدد تلاش کنید " + place + ".", "Something went wrong, please try again " + place + ".",
        "حدث خطأ ما ، يرجى المحاولة مرة أخرى " + place + "."});
}

void SetRedeeming(bool isRedeeming)
{
    core.Set<RedeemingGiftCode>(isRedeeming);
    core.Set<GlobalLoading>(isRedeeming);
}

void Redeem(const Gift& gift, const QString& used)
{
    const auto succeed = [gift] {
        SetRedeeming(false);
        Say({"هدیه مورد نظر دریافت شد", "The desired gift has been received", "تم استلام الهدية المطلوبة"});
        ParticleService::instance().Play("Happy");
        if (const auto give = rewards.value(gift.Reward))
            give(gift.Number);
    };
    const auto fail = [](const QString&) {
        SetRedeeming(false);
        SayWentWrong("(4)");
    };
    BackendUserDataService::UpdateUserData({{key, used.isEmpty() ? gift.Entry : used + '-' + gift.Entry}}, succeed, fail);
}

void RedeemUnlessUsed(const Gift& gift, const QString& code)
{
    const auto succeed = [gift, code](const BackendUserDataService::Data& data) {
        const auto used = data.value(key);
        if (!IsUsed(used, code))
            return Redeem(gift, used);
        SetRedeeming(false);
        Say({"شما قبلا از این کد استفاده کرده اید.", "You have already used this code.", "لقد استخدمت بالفعل هذا الرمز."});
    };
    const auto fail = [](const QString&) {
        SetRedeeming(false);
        SayWentWrong("(3)");
    };
    SetRedeeming(true);
    BackendUserDataService::GetUserData(BackendService::LocalId(), succeed, fail);
}

} // namespace

/// Of several claims in a frame the first one counts.
void ConsumeGiftCodeSystem(const std::vector<CoreEntity>& claims)
{
    if (core.Is<RedeemingGiftCode>())
        return;
    if (!core.Has<Backend>())
        return SayNotDownloaded("(1)");
    const auto* titleData = core.Holder<Backend>().Find<TitleData>();
    if (!titleData || !titleData->value.contains(key))
        return SayNotDownloaded("(2)");
    const auto& code = claims.front().Get<OnSettingGiftCodeClaimClicked>().code;
    if (const auto gift = FindGift(titleData->value[key], code))
        RedeemUnlessUsed(*gift, code);
    else
        Say({"کد هدیه مورد نظر موجود نیست.", "The desired gift code is not available.", "رمز الهدية المطلوب غير متوفر."});
}
