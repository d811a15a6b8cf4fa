namespace Hollyrest;

/// Selection of slots and items by the player.
public partial class DesignManager
{
    internal static int MaxPreviews => GameConstants.Configs.Challenges.MaxPreviews;

    /// A second press on the same slot empties it.
    void HandleOnSpawnerPressed(object? pressed)
    {
        var (spawner, selected) = (pressed as Spawner, DesignData?.SelectedSpawner);
        // A press outside all slots while none is selected changes nothing, and must not advance the tutorial.
        if (spawner is not null || selected is not null) SelectSpawner(spawner, doubleTap: spawner == selected, logUndo: true);
    }

    public void SelectSpawner(Spawner? spawner, bool doubleTap, bool logUndo)
    {
        if (DesignData is not { } design) return;
        if (doubleTap && spawner is not null && NUFManager.IsRemoveItemDisabled) return;
        if (logUndo && spawner != design.SelectedSpawner) CreateUndoSnapshot(() => SelectSpawner(spawner, doubleTap, logUndo: false));
        if (doubleTap && spawner is not null && design.EntryData.Items[spawner.SpawnerIndex] != 0)
        {
            RemoveItem(spawner.SpawnerIndex);
            UpdateDesign();
        }
        var chosen = doubleTap ? null : spawner;
        chosen?.SpawnerSubModule.ReplaySpawnAnimation();
        design.SelectedSpawner = chosen;
        design.SelectedItem = chosen is null ? null : GetItem(design.EntryData.Items[chosen.SpawnerIndex]);
        design.Change();
        EventManager.Invoke(NUFEvent.SpawnerSelected);
        if (chosen is null) EventManager.Invoke(NUFEvent.FilterCleared);
        if (chosen is not null && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasSelfFiltered, false)) NotifyRequirementSlotSelected(chosen);
    }

    /// Notifies the tutorial if the slot can meet an open requirement, unless another slot was selected while the catalogue was searched.
    async void NotifyRequirementSlotSelected(Spawner spawner)
    {
        try
        {
            if (await SpawnerUtilities.ContainsRequirementCategory(spawner) && DesignData?.SelectedSpawner == spawner)
                EventManager.Invoke(NUFEvent.RequirementSpawnerSelected);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Places an item in a slot. Selecting the same item again removes it, except that a borrowed one is replaced by the player's own.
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
        // Removing an item that no longer fits from another slot doesn't change the selection.
        if (design.SelectedSpawner is null || design.SelectedSpawner == spawner) design.SelectedItem = item;
        design.Change();
        EventManager.Invoke(DesignEvent.OnItemLoaded, spawner);
    }

    static bool IsValidSpawner(List<Spawner> spawners, Spawner? spawner) => spawner is not null && spawners.Contains(spawner);

    /// Plants that the player hasn't grown yet are valid if a friend lends them.
    static bool IsValidItem(Spawner? spawner, ItemData? item, bool isLent = false)
    {
        if (spawner is null || item is null) return true;
        if (ItemUtils.IsPreview(item) && !item.CanPurchase() && !(isLent && NurtureUtils.LockedByNurture(item)))
        {
            EventManager.Invoke(DesignEvent.OnShowHint, item.GetNotForSaleText());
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

    /// Places an item that the player doesn't own yet. Beyond the maximum number of previews, the oldest one is removed.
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

    /// Places an item that a friend lends. Beyond the maximum number of borrowed items, the oldest one is removed.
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

    // ---- stacked items ----

    /// Ignores the slots of other gardens, such as a neighbour's that is shown at the same time.
    void OnItemLoadedHandler(object? spawner)
    {
        if (spawner is Spawner { Instance: not null } filled && DesignData?.SceneData.Spawners.Contains(filled) == true) UpdateStackedSpawner(filled);
    }

    /// Removes stacked items that don't fit on the new item below them, and replays the spawn animation of the others.
    void UpdateStackedSpawner(Spawner spawner)
    {
        foreach (var child in spawner.Children.Where(static child => child.IsStacked))
            if (SpawnerUtilities.GetItemDataFromSpawner(child) is not { } item) continue;
            else if (SpawnerUtilities.CheckSpawnerSizeLimit(child, item)) child.SpawnerSubModule.ReplaySpawnAnimation();
            else SelectItem(child, null, logUndo: false);
    }

    /// All items that fit the slot and the garden's climate.
    public List<ItemData> GetFittingItems(Spawner spawner)
    {
        if (GlobalData.GameData is not { } content) return [];
        var climate = ClimateUtils.CorrectClimateSQLQuery(DesignData!.ChallengeData.ClimateMask);
        return content.Items.SELECT([RuleUtils.ToFilter(spawner).Query, climate]).FindAll(SpawnerUtilities.GetSizePredicate(spawner));
    }
}
