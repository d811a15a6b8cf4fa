namespace Hollyrest;

/// State of a level in the list of all levels. Kept outside the row, since rows are recycled while scrolling.
public sealed class LevelRowState(LevelTierData level, long experience, bool isNext)
{
    public LevelTierData Level => level;
    public bool IsLocked => experience < level.RequiredExp;

    /// Fill of the level's ring, from 0 to 1. Only the next level's ring is partly filled.
    public float Progress => isNext ? UserLevelUtils.GetProgress(experience) : IsLocked ? 0 : 1;

    public bool IsOpen { get; set; }
}
