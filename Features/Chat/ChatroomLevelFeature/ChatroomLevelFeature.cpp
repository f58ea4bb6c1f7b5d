#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

/// The limits of `ChatroomXp`, indexed by level. The player reaches the next level when their experience exceeds the limit.
static constexpr int ChatroomLevelCap[] = {5, 8, 12, 18, 26, 36, 50};

static void CreateChatroomPointCapWhenPlayfabTitleDataSystem(CoreEntity backend)
{
    if (const auto cap = backend.Get<TitleData>().value.value("ChatroomPointCap").section('|', 0, 0).toInt(); cap > 0)
        core.Replace<ChatroomPointCap>(cap);
}

static void LoadChatroomPointWhenChatroomPointCapSystem()
{
    core.Replace<ChatroomPoint>(Preferences::Int(PrefsKeys::GetChatroomPoint));
}

static void UpdateChatroomXpWhenChatroomPointSystem()
{
    if (!core.Has<ChatroomPointCap>() || ValueOf<ChatroomPoint>() < ValueOf<ChatroomPointCap>())
        return;
    core.Replace<ChatroomXp>(ValueOf<ChatroomXp>() + 1);
    core.Replace<ChatroomPoint>(0);
}

static void UpdateChatroomLevelWhenChatroomXpSystem()
{
    const auto level = ValueOf<ChatroomLevel>();
    const auto hasNextLevel = level >= 0 && level < std::ssize(ChatroomLevelCap);
    if (!hasNextLevel || ValueOf<ChatroomXp>() <= ChatroomLevelCap[level])
        return;
    core.Replace<ChatroomLevel>(level + 1);
    core.Replace<ChatroomXp>(0);
}

static void SaveChatroomPointSystem()
{
    Preferences::Set(PrefsKeys::GetChatroomPoint, ValueOf<ChatroomPoint>());
}

/// Stores the level and the experience on the device. Also sends them to the back ends, but only after the player's statistics have been
/// loaded, because `ChatroomLevel` may be wrong before that.
static void SaveChatroomLevelSystem()
{
    const BackendStatisticService::Statistics values{{"ChatroomLevel", ValueOf<ChatroomLevel>()}, {"ChatroomXp", ValueOf<ChatroomXp>()}};
    if (const auto backend = core.Holder<Backend>(); backend.Has<BackendAuthenticate>() && backend.Has<PlayerStatistics>())
        BackendStatisticService::SendStatistic(values);
    for (const auto& [name, value] : values.asKeyValueRange())
        Preferences::Set(name, value);
}

/// The player's level in the public room. Messages earn experience, and experience raises the level.
struct ChatroomLevelFeature : Feature {
    ChatroomLevelFeature() : Feature("ChatroomLevelFeature")
    {
        React<Added<TitleData>, CreateChatroomPointCapWhenPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<ChatroomPointCap>, LoadChatroomPointWhenChatroomPointCapSystem>();
        React<Added<ChatroomPoint>, UpdateChatroomXpWhenChatroomPointSystem>();
        React<Added<ChatroomXp>, UpdateChatroomLevelWhenChatroomXpSystem>();
        React<Added<ChatroomPoint>, SaveChatroomPointSystem>();
        React<Added<ChatroomXp>, SaveChatroomLevelSystem>();
    }
};

static const AllFeature::Registration<ChatroomLevelFeature> registration;
