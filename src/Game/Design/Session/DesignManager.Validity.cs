using Tollmere.Econ;

namespace Hollyrest;

/// Brings the design in line with what the player owns and may borrow, and the garden in line with the design.
public partial class DesignManager
{
    /// Seconds before a model that stayed away is asked for again.
    static readonly DoublingPause pause = new(2, 60);

    public void UpdateDesign()
    {
        if (DesignData is not { } design) return;
        bool isSent = IsSent(design.EntryData);
        if (!isSent) PutBack(design.SceneData, design.EntryData);
        MakeValid(design.EntryData);
        if (!isSent) RemoveFloating(design.SceneData, design.EntryData);
        for (int i = 0; i < design.EntryData.Items.Count; i++) LoadItem(design.SceneData.Spawners[i], design.EntryData.Items[i]);
        SaveEntryData();
    }

    /// What stood on something that is gone would be in the garden unseen, and be used up with it. It waits for the next thing there.
    static void RemoveFloating(SceneData garden, EntryData entry)
    {
        while (garden.Spawners.Find(slot => slot.IsStacked && IsFilled(entry, slot) && !IsFilled(entry, slot.AlignToOtherSpawner!)) is { } floating)
        {
            int slot = floating.SpawnerIndex;
            if (entry.Items[slot] != 0)
                entry.LaidAside[slot] = new(entry.Items[slot], entry.Users[slot], entry.Borrowed.Contains(slot), entry.Previews.Contains(slot));
            entry.RemoveItem(slot);
        }
    }

    /// Unless it stands elsewhere by now, or the day's loans do.
    void PutBack(SceneData garden, EntryData entry)
    {
        while (garden.Spawners.Find(CanComeBack) is { SpawnerIndex: var slot })
        {
            entry.LaidAside.Remove(slot, out var one);
            int owned = Owned(GlobalData.UserData?.Inventory, one.Item);
            if (one.IsBorrowed ? entry.Borrowed.Count >= (Friends?.MaxBorrowingAmountPerDay ?? 0)
                : !one.IsTriedOn && owned > 0 && entry.GetUsedCount(one.Item) >= owned) continue;
            (entry.Items[slot], entry.Users[slot]) = (one.Item, one.User);
            if (one.IsBorrowed) entry.Borrowed.Insert(0, slot);
            if (one.IsTriedOn) entry.Previews.Add(slot);
        }

        bool CanComeBack(Spawner slot) => slot.IsStacked && entry.LaidAside.ContainsKey(slot.SpawnerIndex)
            && !IsFilled(entry, slot) && IsFilled(entry, slot.AlignToOtherSpawner!);
    }

    static bool IsFilled(EntryData entry, Spawner slot) =>
        entry.Items[(slot.IsLinkedInGroup ? slot.GroupController! : slot).SpawnerIndex] != 0;

    /// What goes to the server: what is only tried on stays out, with all that stands on it.
    internal static EntryData WithoutUnpaid(DesignData design)
    {
        var left = design.EntryData.Clone();
        if (NUFManager.IsFreeItemsEnabled) return left;
        foreach (int slot in left.Previews.ToArray()) left.RemoveItem(slot);
        RemoveFloating(design.SceneData, left);
        return left;
    }

    /// The player has more or less by now, or the shop.
    public void CheckAgain()
    {
        UpdateDesign();
        DesignData?.Change();
    }

    /// The server has taken what stands there, or may have. Sent again, the garden has to be the same.
    bool IsSent(EntryData entry) => ChallengeUtils.IsSubmitted(entry.EventId) || IsUnheard(entry.EventId);

    public void MakeValid(EntryData entry, InventoryData? inventory = null)
    {
        inventory ??= GlobalData.UserData?.Inventory;
        if (IsSent(entry))
        {
            // Nobody pays twice for what he buys meanwhile.
            SetPreviewsToOwned(entry, inventory);
            return;
        }
        CheckBorrowedItems(entry);
        CheckOwnedItems(entry, inventory);
        SetPreviewsToOwned(entry, inventory);
        TrimUnpurchasablePreviewsItems(entry);
        while (entry.Previews.Count > MaxPreviews) entry.RemoveItem(entry.Previews[^1]);
    }

    void CheckBorrowedItems(EntryData entry)
    {
        if (!Engine.IsRunning || Friends is not { IsKnown: true } friends) return;
        foreach (int slot in entry.Borrowed.ToArray())
        {
            if (friends.HasLenders && friends.CanBorrowItems && friends.IsUserMyFriend(entry.Users[slot])
                && friends.IsItemInMyFriendsItems(entry.Items[slot])) continue;
            entry.RemoveItem(slot);
            // Another garden may have had the day's loan: then its owner still lends it.
            Hint(friends.CanBorrowItems ? StringConstants.EntryErrors.PlayerIdDoesNotMatchFreeUse : Loc.Get("Friends_LoanUsedUp"));
        }
    }

    /// What stands there more often than the player has it can only be tried on.
    static void CheckOwnedItems(EntryData entry, InventoryData? inventory)
    {
        if (NUFManager.IsFreeItemsEnabled) return;
        var counts = new Dictionary<int, int>();
        for (int slot = 0; slot < entry.Items.Count; slot++)
        {
            if (entry.Items[slot] is not (not 0 and var item)) continue;
            int count = counts[item] = counts.GetValueOrDefault(item) + 1;
            if (count > Owned(inventory, item) && !entry.Previews.Contains(slot) && !entry.Borrowed.Contains(slot)) entry.Previews.Add(slot);
        }
    }

    /// The oldest first.
    static void SetPreviewsToOwned(EntryData entry, InventoryData? inventory)
    {
        for (int i = entry.Previews.Count - 1; i >= 0; i--)
            if (entry.Items[entry.Previews[i]] is var item && entry.GetUsedCount(item) < Owned(inventory, item)) entry.Previews.RemoveAt(i);
    }

    static int Owned(InventoryData? inventory, int item) => inventory?.GetCount(Table.Item, item) ?? 0;

    /// The shop has taken back what the player tries on. Checked again, it leaves the garden.
    public bool HasLostPreview => DesignData is { EntryData: var entry } && !IsSent(entry)
        && entry.Previews.Exists(slot => GetItem(entry.Items[slot]) is { } item && HasLeftShop(item));

    /// What has to be grown first was never to be chosen: the game just doesn't know yet that it was grown.
    static bool HasLeftShop(ItemData item) => !item.IsOwned() && !item.CanPurchase() && !NurtureUtils.LockedByNurture(item);

    void TrimUnpurchasablePreviewsItems(EntryData entry)
    {
        foreach (int slot in entry.Previews.ToArray())
        {
            if (GetItem(entry.Items[slot]) is not { } item || !HasLeftShop(item)) continue;
            Log.LogChannel($"Removing unpurchasable preview item {item.Id} | {item.Name}", Log.Channel.Debug);
            entry.RemoveItem(slot);
            // Prizes were never on sale: another garden has had the last one.
            if (!item.IsRezozoReve() && !item.IsCoop() && !item.IsEndlessOffer()) Hint(SafeSet.Format(StringConstants.SorryExpired, "name", item.Name));
        }
    }

    // ---- items in the garden ----

    void LoadItem(Spawner spawner, int itemId)
    {
        if (GetItem(itemId) is not { } item) RemoveItem(spawner.SpawnerIndex);
        else if (item.Prefab is null) Log.LogError($"null package for item {item}");
        else if (PackageCreator.ConvertAssetToPath(item.Prefab) != spawner.PackageKey)
        {
            spawner.SpawnAnimation = SpawnerSpawnAnimation.GetSpawnAnimation(item);
            Bring(spawner, item);
        }
    }

    /// Models that a closed server or a bad line kept back come by themselves, unless the player wants something else there by then.
    async void Bring(Spawner spawner, ItemData item)
    {
        for (int failures = 0; await SpawnItem(spawner, item) is { } failed && !PackageUtils.IsMissingFile(failed); failures++)
        {
            await Wait.RealSeconds(pause.After(failures));
            if (!IsAwaited(failed) || Engine.Get<ConnectionManager>() is not { } connection) return;
            await connection.UntilOpen();
            if (!IsAwaited(failed)) return;
        }

        // A later choice, or a change of anything else, has asked for it anew.
        bool IsAwaited(Package failed) => spawner.Exists() && spawner.HasLost(failed) && DesignData?.EntryData.Items[spawner.SpawnerIndex] == item.Id;
    }

    /// The package, with the sounds that belong to it. Returns the one that couldn't be loaded.
    internal static async Task<Package?> SpawnItem(Spawner spawner, ItemData item)
    {
        if (Engine.Get<AssetManager>()?.GetAsset(item.Prefab) is not { } package) return null;
        // Told once for each load, in however many places the item stands.
        if (package is { IsPending: true, Callback: null })
            package.Callback = loaded => EventManager.Invoke(AnalyticsEvent.OnItemLoadingComplete, (loaded, item));
        var sounds = Engine.Get<AudioManager>() is { SfxEnabled: true } audio ? AudioControllerUtils.GetAudioPackagesFromItemData(item, audio) : [];
        Log.LogChannel($"Spawning item {item.Id} into Spawner {spawner.SpawnerIndex}", Log.Channel.Scene);
        try { await spawner.LoadAsset([package, .. sounds], static spawner => EventManager.Invoke(AudioEvent.OnItemLoaded, spawner)); }
        catch (Exception exception) { Log.LogException(exception); }
        return spawner.HasLost(package) ? package : null;
    }
}
