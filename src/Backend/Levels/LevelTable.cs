using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Kinloft.Common.PlayerXp;

namespace Hollyrest.Backend.Levels;

/// Experience points that each level requires, and its rewards.
sealed class LevelTable : ILevelsConfig
{
    const int MaxLevel = 50;

    static readonly Dictionary<int, PlayerXpLevelDto> levels = Enumerable.Range(1, MaxLevel).Select(static level => new PlayerXpLevelDto
    {
        Level = level,
        RequiredXp = 50 * level * (level - 1),
        Rewards = level == 1 ? [] : [.. Prices.LevelRewards(level)],
    }).ToDictionary(static level => level.Level);

    public static LevelTable Current { get; } = new();

    public static PlayerXpServerConfig Rules { get; } = new() { UseCumulativeXp = true, CommodityKey = Goods.ExperienceKey };

    public static PlayerXpLevelManifestResponse<PlayerXpLevelDto> Manifest { get; } = new()
    {
        Levels = levels,
        Variant = Current.Variant,
        Version = Messages.VersionOf(levels.Values.ToList()),
        ServerConfig = Rules,
    };

    public string Variant => "Garden";

    public IPlayerXpLevel? GetCommonLevel(int level) => levels.GetValueOrDefault(level);
    public IPlayerXpLevel GetCommonMaxLevel() => levels[MaxLevel];

    /// Rewards of all levels above "before", up to "after".
    public static IEnumerable<LineItemAdjustmentDto> RewardsBetween(int before, int after) =>
        Enumerable.Range(before + 1, after - before).SelectMany(static level => levels[level].Rewards!);
}
