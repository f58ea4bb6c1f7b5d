#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/AchievementFeature/Components.h"

namespace {

constexpr int renameAchievement = 23;
constexpr int formerNamesKept = 8;
constexpr int retriesInARun = 10;
const QColor warningYellow = QColor::fromRgbF(1, 0.92156863f, 0.015686275f);

const Words unsuccessful{"تلاش ناموفق برای تغییر نام.", "Unsuccessful attempt to rename.", "محاولة غير ناجحة لإعادة التسمية."};
const Words pleaseReopen{"تلاش ناموفق برای تغییر نام. لطفا بازی را دوباره باز کنید تا تغییر نام اعمال شود",
    "Unsuccessful attempt to rename. Please reopen the game for the name change to take effect.",
    "محاولة غير ناجحة لإعادة التسمية. يرجى إعادة فتح اللعبة حتى يسري تغيير الاسم."};
const Words nameIsTaken{"این نام را بازیکن دیگری دارد. بدون هزینه نام دیگری انتخاب کنید.",
    "Another player has this name. Choose another at no cost.", "هذا الاسم للاعب آخر. اختر اسمًا آخر دون تكلفة."};
const Words wrongLength{"نام باید بین %1 تا %2 حرف باشد.", "A name has %1 to %2 letters.", "يجب أن يتكون الاسم من %1 إلى %2 حرفًا."};

/// Adds the present name to them.
QString CreateFormerNamesString()
{
    const QString key = "FormerNames", separator = "║";
    auto names = Preferences::Has(key) ? Preferences::Text(key).split(separator) : QStringList();
    if (names.size() >= formerNamesKept)
        names.removeFirst();
    names += core.Get<MyName>().Value;
    Preferences::Set(key, names.join(separator));
    return names.join(separator);
}

auto WriteName(const QString& name)
{
    return Ask<PlayFab::UpdateUserTitleDisplayNameResult, PlayFabError>(
        [&](auto succeed, auto fail) { BackendService::UpdateUserTitleDisplayName({name}, succeed, fail); });
}

void TakePaidName(const QString& name)
{
    core.Create<RequestAchievment>(renameAchievement);
    NameService::TakeWrittenName(name);
}

/// Trying a name again that somebody else has would never bring what was paid for.
void OfferAnotherName()
{
    Preferences::Delete(NameService::RenameFailed);
    Say(nameIsTaken, 5, warningYellow);
    core.Replace<NameContainsBadCharacters>();
}

Routine DeliverName(QString name)
{
    Preferences::Set(NameService::RenameFailed, name);
    BackendUserDataService::UpdateUserData({{"FormerNames", CreateFormerNamesString()}});
    const auto written = co_await WriteName(name);
    if (written)
        TakePaidName(written->DisplayName);
    else if (written.Error.Error == PlayFab::ErrorCode::NameNotAvailable)
        OfferAnotherName();
    else
        Say(pleaseReopen, 5, warningYellow);
}

Routine BuyRename(QString name)
{
    const auto statistics = co_await Ask<BackendStatisticService::Statistics, QString>(
        [](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics(succeed, fail); });
    if (!statistics)
        co_return;
    const auto& names = NameService::instance();
    const auto index = names.PriceIndex(statistics->value(NameService::RenameTimes));
    // From then on the name is owed, even if the application ends before it is written.
    const auto owe = [name] {
        Preferences::Set(NameService::RenameFailed, name);
        Preferences::Set(NameService::RenameOwed, 1);
    };
    using enum ServerBalance::Currency;
    const auto paid = co_await ServerBalance::Spend(Gem, names.Prices[index], owe, {{NameService::RenameTimes, index + 1}});
    if (!paid)
        ServerBalance::Tell(Gem, paid.Error);
}

Routine Rename(QString name)
{
    const LoadingHold hold;
    core.Set<RenameInProgress>();
    if (!Preferences::Has(NameService::RenameOwed))
        co_await BuyRename(name);
    if (Preferences::Has(NameService::RenameOwed))
        co_await DeliverName(name);
    core.Set<RenameInProgress>(false);
}

void ProcessOnRenameRequestSystem(const std::vector<CoreEntity>& requests)
{
    const auto name = requests.front().Get<RenameRequest>().Name;
    for (const auto request : requests)
        request.Destroy();
    if (core.Is<RenameInProgress>())
        return;

    if (name.count(' ') == name.size())
        core.Replace<NameContainsBadCharacters>(" ");
    else if (const auto bad = NameService::BadCharacterIn(name); !bad.isEmpty())
        core.Replace<NameContainsBadCharacters>(bad);
    else if (name.size() < NameService::ShortestName || name.size() > NameService::LongestName)
        Say(wrongLength.Arg(NameService::ShortestName).Arg(NameService::LongestName), 5);
    else if (!ServerBalance::IsReachable())
        ServerBalance::SayInternetIsDown();
    else
        Rename(name).Detach();
}

Routine RetryRename()
{
    for (int attempt = 0; attempt < retriesInARun; ++attempt) {
        co_await Seconds(1);
        co_await Until([] { return !core.Is<RenameInProgress>(); });
        const auto name = Preferences::Text(NameService::RenameFailed);
        if (name.isEmpty() || name == " ")
            co_return Preferences::Delete(NameService::RenameFailed);
        const auto written = co_await WriteName(name);
        if (!written && written.Error.Error == PlayFab::ErrorCode::NameNotAvailable)
            co_return OfferAnotherName();
        if (written) {
            TakePaidName(written->DisplayName);
            co_return Say({"تغییر نام اعمال شد", "Rename Successful.", "تمت إعادة التسمية بنجاح"});
        }
    }
    Say(unsuccessful, 5, Qt::red);
    Preferences::Delete(NameService::RenameFailed);
}

/// Once in a run: the flag of the login stays.
void HandleFailedRenameSystem()
{
    if (Preferences::Has(NameService::RenameFailed))
        RetryRename().Detach();
}

struct NameFeature : Feature {
    NameFeature() : Feature("NameFeature")
    {
        React<Added<RenameRequest>, ProcessOnRenameRequestSystem>();
        React<Added<PlayfabAuthenticate>, HandleFailedRenameSystem>();
    }
};

const AllFeature::Place<NameFeature> place;

} // namespace
