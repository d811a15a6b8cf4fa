namespace Hollyrest;

/// Content ids of the game's sounds, and fade times between the mixer's snapshots.
public static class AudioConstants
{
    // In seconds.
    public const float MenuStartFadeTime = 2, MenuFadeTime = 1, ChallengeStartFadeTime = 0.2f, ChallengeFadeTime = 3;

    /// By currency; 0 is experience.
    public static readonly IReadOnlyDictionary<int, int> RewardTypeToIdDict = new OrderedDictionary<int, int>
    {
        [2] = 22018, [1] = 22019, [0] = 22020, [7] = 24823, [4] = 24823, [9] = 24820, [10] = 24820, [17] = 24822,
    };

    /// By a plant's stage, from the seed on.
    public static readonly IReadOnlyList<int> NurturePhaseId = [22205, 22207, 22208, 22209, 22210, 22282];

    public static readonly IReadOnlyDictionary<int, int> NurtureUnlockId = new Dictionary<int, int>
    {
        [1000] = 24813, [1001] = 24816, [1002] = 24814, [1003] = 24815, [1004] = 26111,
    };

    public static readonly IReadOnlyList<int> MiscPreloadSfx = [24827];

    public static readonly IReadOnlyList<int> ItemIncrementIds = [23815, 25799, 25800];

    public static readonly IReadOnlyDictionary<FlyUpRewardType, int> FlyUpRewardAudio = new Dictionary<FlyUpRewardType, int>
    {
        [FlyUpRewardType.Coin] = 22018,
        [FlyUpRewardType.Diamond] = 22019,
        [FlyUpRewardType.XP] = 22020,
        [FlyUpRewardType.CoopToken] = 24821,
        [FlyUpRewardType.Water] = 24823,
    };

    public static readonly IReadOnlyDictionary<FlyUpRewardType, int> FlyUpRewardShimmerAudio = new Dictionary<FlyUpRewardType, int>
    {
        [FlyUpRewardType.Coin] = 24828,
        [FlyUpRewardType.Diamond] = 24829,
        [FlyUpRewardType.XP] = 24829,
        [FlyUpRewardType.CoopToken] = 24828,
        [FlyUpRewardType.Water] = 24828,
    };

    /// Sound ids of rewards.
    public static readonly IReadOnlyDictionary<string, int> GenericInterfaceAudio = new Dictionary<string, int>
    {
        ["FriendTicket"] = 24822,
        ["SeedPackBox"] = 24822,
        ["GainTitle"] = 24824,
        ["OneTreePlanted"] = 24827,
        ["CollectWater"] = 27361,
        ["LevelUpItem"] = GetRandomItemIncrementId(),
    };

    public static IEnumerable<int> RewardTypeIds => RewardTypeToIdDict.Values;

    /// Returns 0, which is silent, for an unknown rarity.
    public static int GetUnlockIdByRarity(int rarityId) => NurtureUnlockId.GetValueOrDefault(rarityId);

    public static int GetRandomItemIncrementId() => ItemIncrementIds[Random.Shared.Next(ItemIncrementIds.Count)];
}
