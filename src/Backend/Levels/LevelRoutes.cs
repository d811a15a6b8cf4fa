using System.Globalization;
using Hollyrest.Backend.Economy;
using Kinloft.Common.PlayerXp;
using Stage;

namespace Hollyrest.Backend.Levels;

static class LevelRoutes
{
    public static void MapLevels(this IEndpointRouteBuilder server)
    {
        Progress.Prepare(server.Data);

        server.Get("player-xp/manifest", static call => call.RespondIfChanged(LevelTable.Manifest.Version, LevelTable.Manifest));
        server.Get("player-xp", GetState);
        server.Post("player-xp/level-up", LevelUp);

        // Migration to a new level table: all players use the newest one, so nothing changes.
        server.Post("player-xp/migrate", GetState);

        server.Post("player-xp/verrow-debug/grant",
            static call =>
                long.TryParse(call.Query("xp"), CultureInfo.InvariantCulture, out long xp) ? Grant(call, xp) : Errors.General.ParameterValidationFailed);
        server.Post("player-xp/debug/set-level", SetLevel);
    }

    static Response<PlayerXpDto> GetState(Call call) => Progress.Of(call.Data, call.PlayerId, Holdings.Of(call));

    /// Takes every level that the player's experience reaches.
    static Response<PlayerXpLevelUpResponse> LevelUp(Call call)
    {
        var holdings = Holdings.Of(call);
        var state = Progress.Of(call.Data, call.PlayerId, holdings);
        int before = state.Level;
        if (LevelTable.Current.GetCommonLevel(before + 1) is null) return Errors.PlayerXp.AlreadyMaxLevel;
        Mutators.LevelUpMutator(LevelTable.Rules, state, LevelTable.Current);
        if (state.Level == before) return Errors.PlayerXp.NotEnoughXp;

        Progress.SetLevel(call.Data, call.PlayerId, state.Level);
        call.Push(new LevelUpEvent { UserId = call.PlayerId, CurrentLevel = state.Level });
        var rewards = holdings.Change(
            new(LedgerEntryType.ProgressionLevelUp, ReferenceType.LevelUp, $"{state.Level}"), LevelTable.RewardsBetween(before, state.Level));
        return rewards.Error is { } error ? error : new PlayerXpLevelUpResponse { Status = state, Inventory = rewards.Data };
    }

    // ---- for developers ----

    /// Adds experience points, or removes them if the number is negative.
    static Response<PlayerXpDto> Grant(Call call, long xp) =>
        !Product.IsDebugBuild ? Errors.General.NoDebugPermission
        : xp != 0 && Holdings.Of(call).Change(new(LedgerEntryType.DebugMenu), [Goods.Some(Goods.ExperienceKey, xp)]).Error is { } error ? error
        : GetState(call);

    /// Sets the level without the rewards of those before it.
    static Response<PlayerXpDto> SetLevel(Call call)
    {
        if (!int.TryParse(call.Query("level"), CultureInfo.InvariantCulture, out int level) || LevelTable.Current.GetCommonLevel(level) is not { } wanted)
            return Errors.General.ParameterValidationFailed;
        if (Grant(call, wanted.RequiredXp - Holdings.Of(call).Balance(Goods.ExperienceKey)).Error is { } error) return error;
        Progress.SetLevel(call.Data, call.PlayerId, level);
        return GetState(call);
    }
}
