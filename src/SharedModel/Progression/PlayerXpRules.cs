namespace Kinloft.Common.PlayerXp;

public interface IPlayerXpConfig
{
    bool UseCumulativeXp { get; }
    bool CapAtMaxLevel { get; }
    bool CapAtLevel { get; }
}

public interface IPlayerXpState
{
    int Level { get; set; }
    long Xp { get; set; }
}

public interface IPlayerXpLevel
{
    int Level { get; }
    long RequiredXp { get; }
}

/// The level table, as the rules see it.
public interface ILevelsConfig
{
    string? Variant { get; }

    IPlayerXpLevel? GetCommonLevel(int level);
    IPlayerXpLevel GetCommonMaxLevel();
}

/// How experience turns into levels. Client and server run the same rules.
public static class Mutators
{
    /// Adds experience. Returns null if the player is at the top level and CapAtMaxLevel is set.
    public static IPlayerXpState? IncrementXpMutator(IPlayerXpConfig config, IPlayerXpState state, long value, ILevelsConfig levels)
    {
        var next = levels.GetCommonLevel(state.Level + 1);
        if (next is null && config.CapAtMaxLevel) return null;

        state.Xp += value;
        if (next is null) return state;

        if (config.CapAtLevel) state.Xp = Math.Min(state.Xp, next.RequiredXp);

        return config.CapAtMaxLevel && !CapAtMaxLevelMutator(config, state, levels) ? null : state;
    }

    /// Caps cumulative experience at the top level's requirement. Returns false if the player is already at the top level.
    public static bool CapAtMaxLevelMutator(IPlayerXpConfig config, IPlayerXpState state, ILevelsConfig levels)
    {
        var top = levels.GetCommonMaxLevel();
        if (state.Level >= top.Level) return false;

        if (config.UseCumulativeXp) state.Xp = Math.Min(state.Xp, top.RequiredXp);
        return true;
    }

    /// Raises the level as far as the experience allows. Stops before a level that requires no experience, unless it is the first one.
    public static void LevelUpMutator(IPlayerXpConfig config, IPlayerXpState state, ILevelsConfig levels, IPlayerXpLevel? next = null)
    {
        next ??= levels.GetCommonLevel(state.Level + 1);
        while (next is not null && state.Xp >= next.RequiredXp)
        {
            state.Level++;
            if (!config.UseCumulativeXp) state.Xp -= next.RequiredXp;

            next = levels.GetCommonLevel(state.Level + 1);
            if (next?.RequiredXp < 1) return;
        }
    }
}
