#include "Features/Shell/SettingsFeature/Components.h"
#include "Features/Shell/SettingsFeature/SettingsFeature.h"

#include "Engine/Answer.h"
#include "Engine/TextShaping.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

#include <optional>

// The back end stores two lists of gift codes. The title data, which is the same for all players, lists all valid codes. The player's user
// data lists the codes that this player has used.
//
// In both lists, the entries are separated by "-". Each entry consists of the code, the kind of reward, and either an amount or an item
// id, separated by "_".

/// Set while a gift code is being redeemed. Blocks further requests, which could read the old list of used codes and give the reward
/// twice.
struct RedeemingGiftCode {
    using Kind = Core<Unique>;
};

namespace {

constexpr auto giftCodesKey = "GiftCodes";
/// Error numbers that the player can report to the support team.
constexpr auto noBackend = "(1)", noGiftCodes = "(2)", noUserData = "(3)", notMarkedAsUsed = "(4)";

struct Reward {
    void (*Give)(int) = nullptr;
    bool (*Exists)(int) = nullptr;
    bool (*IsOwned)(int) = nullptr;
};

struct Gift {
    QString Entry;
    Reward Prize;
    int Number;
};

template <ItemKind Kind>
constexpr Reward ItemReward{[](int id) { Catalogue::Grant(Kind, id); }, [](int id) { return Catalogue::Find(Kind, id) != nullptr; },
    [](int id) { return Catalogue::IsOwned(Kind, id); }};
template <class Request>
constexpr Reward AmountReward{
    [](int amount) { core.Create<Request>(amount); }, [](int amount) { return amount > 0; }, [](int) { return false; }};

const QHash<QString, Reward> rewards = {
    {"AV", ItemReward<ItemKind::Avatar>},
    {"BR", ItemReward<ItemKind::Border>},
    {"CB", ItemReward<ItemKind::CardBack>},
    {"ST", ItemReward<ItemKind::Sticker>},
    {"G", AmountReward<IncreaseGem>},
    {"C", AmountReward<IncreaseCredit>},
    {"P", AmountReward<BoughtPlusMemberShip>},
};

bool IsSameCode(const QString& code, const QString& other)
{
    return TextShaping::WithLatinDigits(code) == TextShaping::WithLatinDigits(other);
}

bool HasCode(const QString& entry, const QString& code)
{
    return IsSameCode(entry.section('_', 0, 0), code);
}

std::optional<Gift> ParseGift(const QString& entry)
{
    const auto rewardName = entry.section('_', 1, 1);
    const auto number = WholeNumber(entry.section('_', 2, 2));
    if (!rewards.contains(rewardName) || !number)
        return {};
    const auto reward = rewards.value(rewardName);
    return reward.Exists(*number) ? std::optional(Gift{entry, reward, *number}) : std::nullopt;
}

std::optional<Gift> FindGift(const QString& entries, const QString& code)
{
    if (code.isEmpty())
        return {};
    for (const auto& entry : entries.split('-'))
        if (HasCode(entry, code))
            if (const auto gift = ParseGift(entry))
                return gift;
    return {};
}

bool IsUsed(const QString& entries, const QString& code)
{
    return std::ranges::any_of(entries.split('-'), [&](const QString& entry) { return HasCode(entry, code); });
}

void SayNotDownloaded(const QString& problem)
{
    Say({"اطلاعات بازی به صورت کامل دانلود نشده است. لطفا بازی را ببندید و دوباره باز کنید." + problem,
        "The game information has not been fully downloaded. Please close the game and open it again. " + problem,
        "لم يتم تنزيل معلومات اللعبة بالكامل. الرجاء إغلاق اللعبة وفتحها مرة أخرى. " + problem});
}

void SayWentWrong(const QString& problem)
{
    Say({"مشکلی پیش آمده است، لطفا مجدد تلاش کنید " + problem + ".", "Something went wrong, please try again " + problem + ".",
        "حدث خطأ ما ، يرجى المحاولة مرة أخرى " + problem + "."});
}

Task<BackendUserDataService::Data, QString> LoadUserData()
{
    return Ask<BackendUserDataService::Data, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::GetUserData(BackendService::LocalId(), succeed, fail); });
}

/// Gives the reward as soon as the back end has marked the code as used.
Task<Done, QString> MarkAsUsedAndGive(const Gift& gift, const QString& usedCodes)
{
    const auto newUsedCodes = usedCodes.isEmpty() ? gift.Entry : usedCodes + '-' + gift.Entry;
    return Ask<Done, QString>([&](auto succeed, auto fail) {
        const auto preventSavingUntilRewardIsApplied = [] { core.Replace<ProfileChangePending>(); };
        const auto giveReward = [=] {
            preventSavingUntilRewardIsApplied();
            gift.Prize.Give(gift.Number);
            succeed();
        };
        BackendUserDataService::UpdateUserData({{giftCodesKey, newUsedCodes}}, giveReward, fail);
    });
}

Routine RedeemUnlessUsed(Gift gift, QString code)
{
    const LoadingHold loading;
    const auto data = co_await LoadUserData();
    if (!data)
        co_return SayWentWrong(noUserData);
    const auto usedCodes = data->value(giftCodesKey);
    if (IsUsed(usedCodes, code))
        co_return Say({"شما قبلا از این کد استفاده کرده اید.", "You have already used this code.", "لقد استخدمت بالفعل هذا الرمز."});
    if (gift.Prize.IsOwned(gift.Number))
        co_return Say({"این هدیه را از قبل دارید. کد استفاده نشد.", "You already own this gift. The code was not used.",
            "لديك هذه الهدية بالفعل. ما زال الرمز صالحا."});
    const auto isRedeemed = co_await MarkAsUsedAndGive(gift, usedCodes);
    if (!isRedeemed)
        co_return SayWentWrong(notMarkedAsUsed);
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

void ConsumeGiftCodeSystem(const std::vector<CoreEntity>& claims)
{
    if (core.Is<RedeemingGiftCode>())
        return;
    if (!core.Has<Backend>())
        return SayNotDownloaded(noBackend);
    const auto codes = BackendTitleService::Setting(giftCodesKey);
    if (!codes)
        return SayNotDownloaded(noGiftCodes);
    const auto onlyFirstClaimCounts = claims.front();
    const auto& code = onlyFirstClaimCounts.Get<OnSettingGiftCodeClaimClicked>().code;
    if (const auto gift = FindGift(*codes, code))
        Redeem(*gift, code).Detach();
    else
        Say({"کد هدیه مورد نظر موجود نیست.", "The desired gift code is not available.", "رمز الهدية المطلوب غير متوفر."});
}
