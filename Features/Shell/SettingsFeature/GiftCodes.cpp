#include "Features/Shell/SettingsFeature/SettingsFeature.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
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

struct Gift {
    QString Entry;
    void (*Give)(int);
    int Number;
};

std::optional<Gift> FindGift(const QString& entries, const QString& code)
{
    for (const auto& entry : entries.split('-')) {
        const auto fields = entry.split('_');
        const auto give = rewards.value(fields.value(1));
        const auto number = WholeNumber(fields.value(2));
        if (give && number && !code.isEmpty() && fields.first() == code)
            return Gift{entry, give, *number};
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

Routine RedeemUnlessUsed(Gift gift, QString code)
{
    const LoadingHold hold;
    const auto data = co_await Ask<BackendUserDataService::Data, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::GetUserData(BackendService::LocalId(), succeed, fail); });
    if (!data)
        co_return SayWentWrong("(3)");
    const auto used = data->value(key);
    if (IsUsed(used, code))
        co_return Say({"شما قبلا از این کد استفاده کرده اید.", "You have already used this code.", "لقد استخدمت بالفعل هذا الرمز."});

    const auto entries = used.isEmpty() ? gift.Entry : used + '-' + gift.Entry;
    const auto redeem = [&](auto succeed, auto fail) {
        const auto taken = [gift, succeed] {
            core.Replace<Settling>();
            gift.Give(gift.Number);
            succeed();
        };
        BackendUserDataService::UpdateUserData({{key, entries}}, taken, fail);
    };
    if (!co_await Ask<Done, QString>(redeem))
        co_return SayWentWrong("(4)");
    Say({"هدیه مورد نظر دریافت شد", "The desired gift has been received", "تم استلام الهدية المطلوبة"});
    ParticleService::instance().Play("Happy");
}

Routine Redeem(Gift gift, QString code)
{
    core.Set<RedeemingGiftCode>();
    co_await RedeemUnlessUsed(gift, code);
    core.Set<RedeemingGiftCode>(false);
}

} // namespace

/// Of several claims in a frame the first one counts.
void ConsumeGiftCodeSystem(const std::vector<CoreEntity>& claims)
{
    if (core.Is<RedeemingGiftCode>())
        return;
    if (!core.Has<Backend>())
        return SayNotDownloaded("(1)");
    const auto codes = BackendTitleService::Setting(key);
    if (!codes)
        return SayNotDownloaded("(2)");
    const auto& code = claims.front().Get<OnSettingGiftCodeClaimClicked>().code;
    if (const auto gift = FindGift(*codes, code))
        Redeem(*gift, code).Detach();
    else
        Say({"کد هدیه مورد نظر موجود نیست.", "The desired gift code is not available.", "رمز الهدية المطلوب غير متوفر."});
}
