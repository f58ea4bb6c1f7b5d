/*
 * Checks names against the naming rules, makes guest names, and loads the statistics that set the
 * rename price.
 */
#include "Features/Profile/NameFeature/NameService.h"

#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Profile/NameFeature/Components.h"

QString NameService::BadCharacterIn(const QString& name)
{
    // The order of the list decides, not that of the name: "a/b|c" gives "|".
    for (const auto& character : CanNotBeIncludedInNames)
        if (name.contains(character))
            return character;
    return {};
}

bool NameService::IsGuest()
{
    return AccountNames::IsOfGuest(ValueOf<MyName>());
}

QString NameService::NewGuestName()
{
    // The number isn't padded or checked for being in use, so two guests can share a name.
    return AccountNames::GuestPrefix + QString::number(Random::Int(0, 99999));
}

Task<BackendStatisticService::Statistics, QString> NameService::LoadStatistics()
{
    return Ask<BackendStatisticService::Statistics, QString>(
        [](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics(succeed, fail); });
}

bool NameService::HasRightLengthOrSayWhy(const QString& name)
{
    // Both limits are allowed: 3 and 25 pass, 2 and 26 don't. Qt counts UTF-16 units, so an emoji
    // usually takes two.
    const auto isRight = name.size() >= ShortestName && name.size() <= LongestName;
    if (!isRight)
        Say(Words{"نام باید %1 تا %2 حرف باشد.", "Names need %1 to %2 letters.", "يجب أن يتكون الاسم من %1 إلى %2 حرفًا."}
                .Arg(ShortestName)
                .Arg(LongestName),
            {.Seconds = 5});
    return isRight;
}
