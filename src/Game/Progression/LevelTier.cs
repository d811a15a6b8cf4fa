namespace Hollyrest;

/// A level in the list, which may be unfolded. Rows come and go as the list scrolls; this stays.
public sealed class LevelTier(LevelTierData level, long experience, bool isNext)
{
    public LevelTierData Level => level;
    public bool IsLocked => experience < level.RequiredExp;

    /// Of the ring: the player fills that of the next level.
    public float Progress => isNext ? UserLevelUtils.GetProgress(experience) : IsLocked ? 0 : 1;

    public bool IsOpen { get; set; }
}
