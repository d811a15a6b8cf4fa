namespace Hollyrest;

/// Looks up levels by experience.
public static class UserLevelUtils
{
    static readonly LevelTierData firstLevel = new(1, 0, []);

    static List<LevelTierData> Levels => Engine.Get<UserLevelManager>()?.GetUserLevels() ?? [];

    /// -1 before the first one.
    public static int GetLevelIndex(long exp) => Levels.FindLastIndex(level => level.RequiredExp <= exp);

    public static LevelTierData GetLevelTierData(long exp) => Levels.FindLast(level => level.RequiredExp <= exp) ?? firstLevel;

    /// Returns the level, or the player's current one until the level table is loaded.
    public static int GetLevel(long exp) => Levels.Count > 0 ? GetLevelTierData(exp).Level : Math.Max(1, GlobalData.Level);

    /// From this level to the next, between 0 and 1.
    public static float GetProgress(long exp)
    {
        long reached = GetLevelTierData(exp).RequiredExp;
        return Levels.Find(level => level.RequiredExp > exp) is { } next ? (float)(exp - reached) / (next.RequiredExp - reached) : 1;
    }
}
