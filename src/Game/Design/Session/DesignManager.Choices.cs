namespace Hollyrest;

/// What the player chooses: a slot, and what stands in it.
public partial class DesignManager
{
    internal static int MaxPreviews => GameConstants.Configs.Challenges.MaxPreviews;

    (Spawner? On, double At) lastPress = (null, double.NegativeInfinity);

    /// A second press on the same slot empties it. A hurried double tap counts once, though the garden may have moved under the finger meanwhile.
    void HandleOnSpawnerPressed(object? pressed)
    {
        var spawner = pressed as Spawner;
        bool isHurried = (spawner is null || spawner == lastPress.On) && Pointers.IsSecondTap(lastPress.At);
        lastPress = (isHurried ? lastPress.On : spawner, Loop.UnscaledNow);
        // Beside all places there is nothing to choose, which no lesson takes for a choice.
        if (isHurried || (spawner is null && DesignData?.SelectedSpawner is null)) return;
        SelectSpawner(spawner, doubleTap: spawner is not null && spawner == DesignData?.SelectedSpawner, logUndo: true);
    }

    public void SelectSpawner(Spawner? spawner, bool doubleTap, bool logUndo)
    {
        if (DesignData is not { } design) return;
        if (doubleTap && spawner is not null && NUFManager.IsRemoveItemDisabled) return;
        bool isTaken = doubleTap && spawner is not null && design.EntryData.Items[spawner.SpawnerIndex] != 0;
        var chosen = doubleTap ? null : spawner;
        if (logUndo && (isTaken || spawner != design.SelectedSpawner)) CreateUndoSnapshot(() => SelectSpawner(spawner, doubleTap, logUndo: false));
        if (isTaken) TakeAway(spawner!);
        chosen?.SpawnerSubModule.ReplaySpawnAnimation();
        design.SelectedSpawner = chosen;
        design.SelectedItem = chosen is null ? null : GetItem(design.EntryData.Items[chosen.SpawnerIndex]);
        design.Change();
        EventManager.Invoke(NUFEvent.SpawnerSelected);
        if (chosen is null) EventManager.Invoke(NUFEvent.FilterCleared);
        if (chosen is not null && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasSelfFiltered, false)) TellOfRequirement(chosen);
    }

    /// With all that stood on it. Whoever meant the place beside it can have it back.
    void TakeAway(Spawner spawner)
    {
        var entry = DesignData!.EntryData;
        var before = entry.Clone();
        spawner.SpawnerSubModule.SeeOff();
        RemoveItem(spawner.SpawnerIndex);
        UpdateDesign();
        int[] emptied = [.. Enumerable.Range(0, entry.Items.Count).Where(slot => entry.Items[slot] != before.Items[slot])];
        EventManager.Invoke(AudioEvent.OnItemTakenAway);
        EventManager.Invoke(DesignEvent.OnItemTakenAway, new TakenItem(spawner, () => PutBack(spawner, before, emptied, logUndo: true)));
    }

    /// Chooses it again, as it was, unless something else stands there by now.
    void PutBack(Spawner spawner, EntryData before, int[] slots, bool logUndo)
    {
        if (DesignData is not { } design || !IsValidSpawner(design.SceneData.Spawners, spawner)) return;
        if (logUndo) CreateUndoSnapshot(() => PutBack(spawner, before, slots, logUndo: false));
        var entry = design.EntryData;
        foreach (int slot in slots.Where(slot => entry.Items[slot] == 0))
        {
            (entry.Items[slot], entry.Users[slot]) = (before.Items[slot], before.Users[slot]);
            if (before.Previews.Contains(slot)) entry.Previews.Insert(0, slot);
            if (before.Borrowed.Contains(slot)) entry.Borrowed.Insert(0, slot);
        }
        UpdateDesign();
        SelectSpawner(spawner, doubleTap: false, logUndo: false);
    }

    /// Unless something else is chosen by then.
    async void TellOfRequirement(Spawner spawner)
    {
        try
        {
            if (await SpawnerUtilities.ContainsRequirementCategory(spawner) && DesignData?.SelectedSpawner == spawner)
                EventManager.Invoke(NUFEvent.RequirementSpawnerSelected);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// What is chosen again goes, unless it was a friend's: then the player's own takes its place.
    public void SelectItem(Spawner spawner, ItemData? item, bool logUndo)
    {
        if (DesignData is not { } design) return;
        if (item == design.SelectedItem && !design.IsSelectedSpawnerBorrowed) item = null;
        if (!IsValidSpawner(design.SceneData.Spawners, spawner) || !IsValidItem(spawner, item))
        {
            Log.LogError("not valid");
            return;
        }
        if (item is null && NUFManager.IsRemoveItemDisabled) return;
        int slot = spawner.SpawnerIndex;
        bool isPreview = ItemUtils.IsPreview(item);
        if (logUndo) CreateUndoSnapshot(() => SelectItem(spawner, item, logUndo: false));
        if (item is null) RemoveItem(slot);
        else if (isPreview) SetPreview(slot, item);
        else SetItem(slot, item);
        Show(design, spawner, item);
        EventManager.Invoke(NUFEvent.ItemSelected);
        if (isPreview) EventManager.Invoke(NUFEvent.PlacedPreviewItem);
    }

    public void SelectFreeUseItem(Spawner spawner, FreeUseButtonData freeUse, bool logUndo)
    {
        if (DesignData is not { } design) return;
        var item = design.IsSelectedSpawnerBorrowed && design.SelectedItem == freeUse.ItemData ? null : freeUse.ItemData;
        if (!IsValidSpawner(design.SceneData.Spawners, spawner) || !IsValidItem(spawner, item, isLent: true))
        {
            Log.LogError("attempt to add invalid item or invalid spawner");
            return;
        }
        if (logUndo) CreateUndoSnapshot(() => SelectFreeUseItem(spawner, freeUse, logUndo: false));
        if (item is null) RemoveItem(spawner.SpawnerIndex);
        else SetBorrowItem(spawner.SpawnerIndex, freeUse);
        Show(design, spawner, item);
    }

    void Show(DesignData design, Spawner spawner, ItemData? item)
    {
        UpdateDesign();
        // Other slots lose what doesn't fit any more while this one stays chosen.
        if (design.SelectedSpawner is null || design.SelectedSpawner == spawner) design.SelectedItem = item;
        design.Change();
        EventManager.Invoke(DesignEvent.OnItemLoaded, spawner);
    }

    static bool IsValidSpawner(List<Spawner> spawners, Spawner? spawner) => spawner is not null && spawners.Contains(spawner);

    /// What a friend lends he has grown.
    static bool IsValidItem(Spawner? spawner, ItemData? item, bool isLent = false)
    {
        if (spawner is null || item is null) return true;
        if (ItemUtils.IsPreview(item) && !item.CanPurchase() && !(isLent && NurtureUtils.LockedByNurture(item)))
        {
            EventManager.Invoke(DesignEvent.OnShowHint, item.WhyNotForSale());
            return false;
        }
        return (spawner.FilterMask & item.Category) != 0 && (GameDebugHelper.IgnoreSize || SpawnerUtilities.CheckSpawnerSizeLimit(spawner, item));
    }

    // ---- one slot ----

    void RemoveItem(int slot)
    {
        var design = DesignData!;
        design.EntryData.RemoveItem(slot);
        if (design.SceneData.Spawners[slot] is not { PackageKey: not null } spawner) return;
        spawner.RemoveItem();
        SetPreviewsToOwned(design.EntryData, GlobalData.UserData?.Inventory);
    }

    void SetItem(int slot, ItemData item)
    {
        var entry = DesignData!.EntryData;
        (entry.Items[slot], entry.Users[slot]) = (item.Id, GlobalData.UserId);
        entry.Previews.Remove(slot);
        entry.Borrowed.Remove(slot);
    }

    /// There are only so many at once: the oldest one goes.
    void SetPreview(int slot, ItemData item)
    {
        var entry = DesignData!.EntryData;
        (entry.Items[slot], entry.Users[slot]) = (item.Id, GlobalData.UserId);
        if (entry.Previews.Contains(slot)) return;
        entry.Previews.Insert(0, slot);
        entry.Borrowed.Remove(slot);
        if (entry.Previews.Count <= MaxPreviews) return;
        if (!NUFManager.DisableNUF && !NUFManager.HasDisplayedMaxPreviewTooltip)
        {
            EventManager.Invoke(NUFEvent.MaxPreviewsReached);
            return;
        }
        RemoveItem(entry.Previews[^1]);
        EventManager.Invoke(DesignEvent.OnMaxPreviewsReached, StringConstants.Items.TooManyPreviewsWarning);
    }

    /// <inheritdoc cref="SetPreview"/>
    void SetBorrowItem(int slot, FreeUseButtonData freeUse)
    {
        if (Friends is not { } friends) return;
        var entry = DesignData!.EntryData;
        (entry.Items[slot], entry.Users[slot]) = (freeUse.ItemData.Id, freeUse.UserProfileList[0].UserId);
        if (entry.Borrowed.Contains(slot)) return;
        entry.Borrowed.Insert(0, slot);
        entry.Previews.Remove(slot);
        if (entry.Borrowed.Count <= friends.MaxBorrowingAmountPerDay) return;
        RemoveItem(entry.Borrowed[^1]);
        string warning = friends.MaxBorrowingAmountPerDay < 2
            ? StringConstants.Friends.TooManyBorrowedWarning
            : StringConstants.Friends.TooManyBorrowedWarningPlural;
        EventManager.Invoke(DesignEvent.OnMaxBorrowedReached, string.Format(warning, friends.MaxBorrowingAmountPerDay));
    }

    public void ClearDesign()
    {
        if (DesignData is not { } design) return;
        design.EntryData.Clear();
        UpdateDesign();
        design.Change();
    }

    // ---- what stands on something else ----

    /// Not in a neighbour's garden, which may be shown beside this one.
    void OnItemLoadedHandler(object? spawner)
    {
        if (spawner is Spawner { Instance: not null } filled && DesignData?.SceneData.Spawners.Contains(filled) == true) UpdateStackedSpawner(filled);
    }

    /// What doesn't fit on a new item goes; the rest grows along.
    void UpdateStackedSpawner(Spawner spawner)
    {
        foreach (var child in spawner.Children.Where(static child => child.IsStacked))
            if (SpawnerUtilities.GetItemDataFromSpawner(child) is not { } item) continue;
            else if (SpawnerUtilities.CheckSpawnerSizeLimit(child, item)) child.SpawnerSubModule.ReplaySpawnAnimation();
            else SelectItem(child, null, logUndo: false);
    }

    /// Everything that can stand there and grows there.
    public List<ItemData> GetFitting(Spawner spawner)
    {
        if (GlobalData.GameData is not { } content) return [];
        var climate = ClimateUtils.CorrectClimateSQLQuery(DesignData!.ChallengeData.ClimateMask);
        return content.Items.SELECT([RuleUtils.ToFilter(spawner).Query, climate]).FindAll(SpawnerUtilities.GetSizePredicate(spawner));
    }
}
