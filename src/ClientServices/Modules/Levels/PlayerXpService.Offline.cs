using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.PlayerXp.Actions;

namespace Kinloft.Client.PlayerXp;

/// Handles the effects of levels that were gained on the device.
public delegate void HandleLevelUp(int initialLevel, int finalLevel);

// Offline support: calculates experience and levels by the same rules as the server.
public partial class PlayerXpService<LevelT>
{
    public void LocallyIncrementXp(long value)
    {
        if (!OfflineSupport || !IsLoaded) return;
        long oldXp = state!.Xp;
        if (Mutators.IncrementXpMutator(Rules, state, value, levelsConfig!) is null) return;
        PersistState();
        RaiseChanged(oldXp);
        if (!LevelUpReady) return;
        if (config.AutomaticLevelUp) LevelUpOffline();
        else DomainEvents.RaisePooled<PlayerXpLevelReadyEvent>();
    }

    public void LevelUpOffline() => LevelUpOffline(GrantLevels);

    public void LevelUpOffline(HandleLevelUp executeAction)
    {
        RequireOfflineSupport();
        ArgumentNullException.ThrowIfNull(executeAction);
        if (!IsLoaded) return;
        int initial = state!.Level;
        Mutators.LevelUpMutator(Rules, state, levelsConfig!);
        if (state.Level <= initial) return;
        executeAction(initial, state.Level);
        PersistState();
    }

    /// Grants and reports the rewards of new levels, up to the first level without a list of rewards.
    void GrantLevels(int initial, int final)
    {
        var gained = Enumerable.Range(initial + 1, final - initial).Select(GetLevel).TakeWhile(level => level?.Rewards is not null).ToList();
        var rewards = gained.SelectMany(level => level!.Rewards!).ToList();
        foreach (var reward in rewards) Inventory.AdjustInventoryLocally(reward.CommodityKey!, reward.Quantity);

        networkService.ExecuteAction(new PlayerXpLevelUpAction
        {
            Levels = gained.ConvertAll(level => new PlayerXpLevelDto
            {
                Level = level!.Level,
                RequiredXp = level.RequiredXp,
                Rewards = level.Rewards,
                Signature = level.Signature,
            }),
            AutoConfigGitHash = CurrentManifestContainer?.AutoConfigGitHash,
        });
        RaiseLevelUp(initial, final, new()
        {
            Inventory = Inventory.GetCurrentInventoryAsResponse(),
            Adjustments = new()
            {
                Adjustments = [.. rewards.GroupBy(reward => reward.CommodityKey).Select(group => new LineItemAdjustmentDto
                {
                    CommodityKey = group.Key,
                    Quantity = group.Sum(reward => reward.Quantity),
                })],
            },
        });
    }

    void RequireOfflineSupport()
    {
        if (!OfflineSupport) throw new NotImplementedException("Offline methods require offline support");
    }
}
