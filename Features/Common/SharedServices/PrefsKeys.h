/*
 * Defines the keys as constants, so that a mistyped name fails to compile instead of reaching a
 * different entry. They are plain character pointers: `==` between two of them compares addresses,
 * and `+` can't join them unless one is turned into a `QString` first. A constant can be renamed
 * without touching stored data, but its string can't. Several strings differ from the names of
 * their constants, so search for both when you trace a value. The strings are all different, and a
 * new one must also differ from "Ach" followed by a number.
 */
#pragma once

#include <QString>

/// Keys under which features store values in the preferences. Changing a key would lose the stored values.
namespace PrefsKeys {

/// Returns the key for the time at which the achievement was granted.
inline QString GetGrantedAchKey(int index)
{
    // The index becomes part of the stored key: 7 gives "Ach7". Renumbering the achievements would
    // therefore attach the stored times to different ones.
    return "Ach" + QString::number(index);
}

inline constexpr auto CollectedCreditKey = "CollectedCredit";
inline constexpr auto NumberOfConsecutiveArrivalDaysKey = "NumberOfConsecutiveArrivalDays";
inline constexpr auto LastLoginTimeKey = "LastLoginTime";
inline constexpr auto HeartCollectedKey = "HeartCollected";
inline constexpr auto KingCollectedKey = "KingCollected";
inline constexpr auto QueenCollectedKey = "QueenCollected";
inline constexpr auto JackCollectedKey = "JackCollected";
// The string ends in "Mode", which the name of the constant doesn't mention.
inline constexpr auto GetAutoCollectKey = "AutoCollectMode";
inline constexpr auto GetAutoCollectSfxKey = "AutoCollectSfx";
inline constexpr auto GetOwnedAvatarsKey = "OwnedAvatars";
inline constexpr auto GetMyAvatarKey = "MyAvatar";
// The doubled "s" is in the string too, so it has to stay there even if the constant is renamed.
inline constexpr auto GetOwnedBorderssKey = "OwnedBorderss";
inline constexpr auto GetMyBordersKey = "MyBorders";
inline constexpr auto GetOwnedCardBacksKey = "OwnedCardBacks";
inline constexpr auto GetMyCardBackKey = "MyCardBack";
// This string has nothing in common with the name of its constant, so a search for one doesn't
// lead to the other.
inline constexpr auto GetChatroomPoint = "crp";
inline constexpr auto ChatLicenseKey = "ChatLicense";
// The only string that keeps the "Get" of its constant.
inline constexpr auto GetCurrentDailyChallengeKey = "GetCurrentDailyChallenge";
// The spelling "Recived" is part of the stored key.
inline constexpr auto RecivedDailyRewardTimeKey = "RecivedDailyRewardTime";
inline constexpr auto XpBarKey = "XpBar";
inline constexpr auto LevelKey = "Level";
inline constexpr auto GetGiftsStockKey = "GiftsStock";
inline constexpr auto GetGiftsGivenKey = "GiftsGiven";
inline constexpr auto GetGiftsReceivedKey = "GiftsReceived";
inline constexpr auto LeaveOfflineGame = "LeaveOfflineGame";
inline constexpr auto LeaveOnlineGame = "LeaveOnlineGame";
// The string lacks the "Owned" of the constant and uses the plural.
inline constexpr auto GetNumberOfOwnedLootBoxKey = "NumberOfLootBoxes";
inline constexpr auto GetOwnedTextsKey = "OwnedTexts";
inline constexpr auto GetFavoriteTextsKey = "FavoriteTexts";
// The string is shorter than the name: "MemberShip" isn't part of it.
inline constexpr auto GetPlusMemberShipExpirationDate = "PlusExpirationDate";
inline constexpr auto GetMyNameKey = "MyName";
inline constexpr auto GetMyEmailKey = "MyEmail";
// "MMR", "NewMMR" and "MMRS5" are three independent entries. Writing one leaves the other two as
// they are.
inline constexpr auto MMRKey = "MMR";
inline constexpr auto NewMMRKey = "NewMMR";
inline constexpr auto MMRS5Key = "MMRS5";
inline constexpr auto GetAlreadyRatedKey = "AlreadyRated";
inline constexpr auto GetSettingsSoundKey = "SettingsSound";
inline constexpr auto GetSettingsMusicKey = "SettingsMusic";
inline constexpr auto GetSettingsNotificationKey = "SettingsNotification";
inline constexpr auto GetSettingsBadWordsKey = "SettingsBadWords";
inline constexpr auto GetSettingsTextChatKey = "SettingsTextChat";
inline constexpr auto GetSettingsCanReceiveFriendRequestKey = "SettingsCanReceiveFriendRequest";
// This string and the next one start with "Setting", while those above start with "Settings". A
// search for the longer prefix misses these two.
inline constexpr auto GetSettingReceivesGameInvitationKey = "SettingReceivesGameInvitation";
inline constexpr auto GetSettingSpecialParticlesKey = "SettingSpecialParticles";
// This group starts with the singular "MiscStatistic" and the following one with the plural
// "Statistics", so neither prefix finds both groups.
inline constexpr auto GetMiscStatisticWonAnyClubsCardKey = "MiscStatisticWonAnyClubsCard";
inline constexpr auto GetMiscStatisticJacksWonKey = "MiscStatisticJacksWon";
inline constexpr auto GetMiscStatisticTwoOfClubWonKey = "MiscStatisticTwoOfClubWon";
inline constexpr auto GetMiscStatisticTenOfDiamondsWonKey = "MiscStatisticTenOfDiamondsWon";
inline constexpr auto GetMiscStatisticAcesWonKey = "MiscStatisticAcesWon";
inline constexpr auto GetMiscStatisticSoorsKey = "MiscStatisticSoors";
inline constexpr auto GetMiscStatisticSarbazSoorsKey = "MiscStatisticSarbazSoors";
inline constexpr auto GetMiscStatisticNumberOfDailyRewardsObtainedKey = "MiscStatisticNumberOfDailyRewardsObtained";
inline constexpr auto GetMiscStatisticNumberOfDailyVideosWatchedKey = "MiscStatisticNumberOfDailyVideosWatched";
inline constexpr auto GetMiscStatisticNumberOfOpenedLootBoxesKey = "MiscStatisticNumberOfOpenedLootBoxes";
inline constexpr auto GetStatisticsOfflineBestScoreDifferenceKey = "StatisticsOfflineBestScoreDifference";
// "Flawles" is spelled with one "s" at the end in the stored key, both here and in the online
// counterpart.
inline constexpr auto GetStatisticsOfflineFlawlesRoundKey = "StatisticsOfflineFlawlesRound";
inline constexpr auto GetStatisticsOnlineFlawlesRoundKey = "StatisticsOnlineFlawlesRound";
// Offline and online games are stored separately, so a total has to be added up from both entries.
inline constexpr auto GetStatisticsOfflineGamePlayedKey = "StatisticsOfflineGamePlayed";
inline constexpr auto GetStatisticsOfflineGameWonKey = "StatisticsOfflineGameWon";
inline constexpr auto GetStatisticsOnlineGamePlayedKey = "StatisticsOnlineGamePlayed";
inline constexpr auto GetStatisticsOnlineGameWonKey = "StatisticsOnlineGameWon";
inline constexpr auto GetStatisticsOnlineBestScoreDifferenceKey = "StatisticsOnlineBestScoreDifference";
// Streaks take up four entries: online and offline, each with and without "Best".
inline constexpr auto GetStatisticsOnlineWinStreakKey = "StatisticsOnlineWinStreak";
inline constexpr auto GetStatisticsOfflineWinStreakKey = "StatisticsOfflineWinStreak";
inline constexpr auto GetStatisticsOnlineBestWinStreakKey = "StatisticsOnlineBestWinStreak";
inline constexpr auto GetStatisticsOfflineBestWinStreakKey = "StatisticsOfflineBestWinStreak";
inline constexpr auto GetOwnedEmojisKey = "OwnedEmojis";
inline constexpr auto GetFavoriteEmojisKey = "FavoriteEmojis";
inline constexpr auto GetOwnedTitlesKey = "OwnedTitles";
inline constexpr auto GetMyTitleKey = "MyTitle";
inline constexpr auto AlternativeBackendKey = "AlternativeBackend";
inline constexpr auto CreditFromVideoOfferingKey = "CreditFromVideoOffering";
inline constexpr auto CreditInvestedInTournamentKey = "CreditInvestedInTournament";
inline constexpr auto CreditWithdrawFromTournamentKey = "CreditWithdrawFromTournament";
inline constexpr auto DebugKey = "Debug";
inline constexpr auto IsInMatchmakingKey = "IsInMatchmaking";
inline constexpr auto NakamaHostKey = "NakamaHost";
inline constexpr auto NakamaPriorityKey = "NakamaPriority";
inline constexpr auto PurchasesKey = "Purchases";
inline constexpr auto RandomSeedKey = "RandomSeed";
inline constexpr auto SwitchFromBazarKey = "SwitchFromBazar";
inline constexpr auto UnlockedBundlesKey = "UnlockedBundles";
inline constexpr auto UnlockedCosmeticCardPiecesKey = "UnlockedCosmeticCardPieces";

} // namespace PrefsKeys
