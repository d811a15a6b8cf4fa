using Kinloft.Common.PlayerXp;

namespace Kinloft.Client.PlayerXp;

/// The level table of a manifest, which has at least one level.
public class LocalLevelsConfig<LevelT>(PlayerXpLevelManifestResponse<LevelT> manifest) : ILevelsConfig where LevelT : PlayerXpLevelDto
{
    readonly Dictionary<int, LevelT> levels = manifest.Levels!;
    readonly LevelT maxLevel = manifest.Levels!.MaxBy(entry => entry.Key).Value;

    public string? Variant => manifest.Variant;

    public LevelT? GetLevel(int level) => levels.GetValueOrDefault(level);
    public LevelT GetMaxLevel() => maxLevel;

    public IPlayerXpLevel? GetCommonLevel(int level) => GetLevel(level);
    public IPlayerXpLevel GetCommonMaxLevel() => maxLevel;
}
