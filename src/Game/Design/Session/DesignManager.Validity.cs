using Tollmere.Econ;

namespace Hollyrest;

/// Validation: adapts the design to the player's inventory and loans, and the garden to the design.
public partial class DesignManager
{
    /// Backoff, in seconds, between attempts to load an item.
    static readonly Backoff pause = new(2, 60);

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

    /// Removes stacked items that have nothing below them any more: they would be invisible, but used up by the submission. LaidAside keeps them for the next
    /// item below.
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

    /// Puts items from LaidAside back on a new item below them, unless all copies are in use by now or the daily loans are used up.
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

    /// Copy of the design for submission, without unpaid previews and the items stacked on them.
    internal static EntryData CopyForSubmission(DesignData design)
    {
        var left = design.EntryData.Clone();
        if (NUFManager.IsFreeItemsEnabled) return left;
        foreach (int slot in left.Previews.ToArray()) left.RemoveItem(slot);
        RemoveFloating(design.SceneData, left);
        return left;
    }

    /// Validates the design again after a change of the inventory or the store.
    public void Revalidate()
    {
        UpdateDesign();
        DesignData?.Change();
    }

    /// Whether the server has accepted the garden, or may have. It must not change any more, since a retry has to send the same items.
    bool IsSent(EntryData entry) => ChallengeUtils.IsSubmitted(entry.EventId) || IsUnconfirmed(entry.EventId);

    public void MakeValid(EntryData entry, InventoryData? inventory = null)
    {
        inventory ??= GlobalData.UserData?.Inventory;
        if (IsSent(entry))
        {
            // Items that the player has bought meanwhile must not be charged again.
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
        if (!Engine.IsRunning || Friends is not { AreLendersLoaded: true } friends) return;
        foreach (int slot in entry.Borrowed.ToArray())
        {
            if (friends.HasLenders && friends.CanBorrowItems && friends.IsUserMyFriend(entry.Users[slot])
                && friends.IsItemInMyFriendsItems(entry.Items[slot])) continue;
            entry.RemoveItem(slot);
            // The friend still lends the item if only the daily loan was used up by another garden.
            Hint(friends.CanBorrowItems ? StringConstants.EntryErrors.PlayerIdDoesNotMatchFreeUse : Loc.Get("Friends_LoanUsedUp"));
        }
    }

    /// Turns copies of an item beyond the number that the player owns into previews.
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

    /// Turns previews into regular items as far as the player owns enough copies, the oldest preview first.
    static void SetPreviewsToOwned(EntryData entry, InventoryData? inventory)
    {
        for (int i = entry.Previews.Count - 1; i >= 0; i--)
            if (entry.Items[entry.Previews[i]] is var item && entry.GetUsedCount(item) < Owned(inventory, item)) entry.Previews.RemoveAt(i);
    }

    static int Owned(InventoryData? inventory, int item) => inventory?.GetCount(Table.Item, item) ?? 0;

    /// Whether a previewed item is no longer for sale. The next validation removes it from the garden.
    public bool HasUnavailablePreview => DesignData is { EntryData: var entry } && !IsSent(entry)
        && entry.Previews.Exists(slot => GetItem(entry.Items[slot]) is { } item && IsNoLongerForSale(item));

    /// Plants that have to be grown first can't be previewed. One that is in the design was grown, and only the inventory is still out of date.
    static bool IsNoLongerForSale(ItemData item) => !item.IsOwned() && !item.CanPurchase() && !NurtureUtils.LockedByNurture(item);

    void TrimUnpurchasablePreviewsItems(EntryData entry)
    {
        foreach (int slot in entry.Previews.ToArray())
        {
            if (GetItem(entry.Items[slot]) is not { } item || !IsNoLongerForSale(item)) continue;
            Log.LogChannel($"Removing unpurchasable preview item {item.Id} | {item.Name}", Log.Channel.Debug);
            entry.RemoveItem(slot);
            // No hint about an expired offer for prizes, which were never for sale: another garden has used up the last copy.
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

    /// Loads an item into a slot. After maintenance or connection errors it retries, unless the slot gets another item meanwhile.
    async void Bring(Spawner spawner, ItemData item)
    {
        for (int failures = 0; await SpawnItem(spawner, item) is { } failed && !PackageUtils.IsMissingFile(failed); failures++)
        {
            await Wait.RealSeconds(pause.After(failures));
            if (!IsAwaited(failed) || Engine.Get<ConnectionManager>() is not { } connection) return;
            await connection.WaitForServer();
            if (!IsAwaited(failed)) return;
        }

        // False if a later change of the design has already started a new attempt.
        bool IsAwaited(Package failed) => spawner.Exists() && spawner.HasFailedToLoad(failed) && DesignData?.EntryData.Items[spawner.SpawnerIndex] == item.Id;
    }

    /// Loads an item and its sounds into a slot. Returns the item's package if that has failed, otherwise null.
    internal static async Task<Package?> SpawnItem(Spawner spawner, ItemData item)
    {
        if (Engine.Get<AssetManager>()?.GetAsset(item.Prefab) is not { } package) return null;
        // One analytics event per load, even if several slots wait for the same package.
        if (package is { IsPending: true, Callback: null })
            package.Callback = loaded => EventManager.Invoke(AnalyticsEvent.OnItemLoadingComplete, (loaded, item));
        var sounds = Engine.Get<AudioManager>() is { SfxEnabled: true } audio ? AudioControllerUtils.GetAudioPackagesFromItemData(item, audio) : [];
        Log.LogChannel($"Spawning item {item.Id} into Spawner {spawner.SpawnerIndex}", Log.Channel.Scene);
        try { await spawner.LoadAsset([package, .. sounds], static spawner => EventManager.Invoke(AudioEvent.OnItemLoaded, spawner)); }
        catch (Exception exception) { Log.LogException(exception); }
        return spawner.HasFailedToLoad(package) ? package : null;
    }
}
