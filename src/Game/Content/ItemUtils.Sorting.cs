namespace Hollyrest;

/// Sorts items for lists: limited items first, then those that the player can use, and locked or expired ones last.
public static partial class ItemUtils
{
    enum Group
    {
        /// Rare or expired plants that the player has neither grown nor owns. Lists leave them out, so that they stay a surprise.
        Hidden,
        Limited, EndlessOffer, Coop, RezozoReve, ActiveSet, Grown, Unlocked, Regular, Locked,
        /// Items outside their sale period, which only the players who own them can use.
        PastSpecialty, PastEndlessOffer, PastCoop, PastRezozoReve, Past,
    }

    /// Sorts items and leaves out hidden plants. Without the predicate, all plants count as grown.
    public static List<ItemData> AllSort(List<ItemData> items, Predicate<ItemData>? isUnlockedWithNurture)
    {
        var groups = items.ToLookup(item => GroupOf(item, isUnlockedWithNurture));
        return
        [
            .. groups[Group.Limited], .. groups[Group.EndlessOffer], .. groups[Group.Coop], .. groups[Group.RezozoReve],
            .. groups[Group.ActiveSet].OrderBy(InActiveSetIndex),
            .. groups[Group.Grown],
            .. groups[Group.Unlocked].OrderByDescending(static item => item.RequiredLevel),
            .. groups[Group.Regular],
            .. groups[Group.Locked].OrderBy(static item => item.RequiredLevel),
            .. groups[Group.PastSpecialty], .. groups[Group.PastEndlessOffer], .. groups[Group.PastCoop], .. groups[Group.PastRezozoReve],
            .. groups[Group.Past],
        ];
    }

    public static List<ItemData> ShopSort(List<ItemData> items, Predicate<ItemData>? isUnlockedWithNurture) => AllSort(items, isUnlockedWithNurture);

    /// What fits into the slot comes first.
    public static List<ItemData> OwnedSort(List<ItemData> items, Spawner? spawner, Predicate<ItemData>? isUnlockedWithNurture)
    {
        var sorted = AllSort(items, isUnlockedWithNurture);
        if (spawner is null) return sorted;
        var fits = SpawnerUtilities.GetSizePredicate(spawner);
        return [.. sorted.OrderByDescending(item => fits(item))];
    }

    static Group GroupOf(ItemData item, Predicate<ItemData>? isUnlockedWithNurture)
    {
        if (item.IsNurturable)
        {
            if (isUnlockedWithNurture?.Invoke(item) != false) return Group.Grown;
            if (!item.IsOwned() && (item.IsExpired() || !item.IsNurtureUncommonOrBelow())) return Group.Hidden;
        }
        bool isExpired = item.IsExpired();
        if (isExpired && item.Tags.Count > 0 && item.IsOwned())
        {
            if (item.IsEndlessOffer()) return item.IsFromActiveEndlessOffer() ? Group.EndlessOffer : Group.PastEndlessOffer;
            if (item.IsCoop()) return item.IsFromCurrentCoop() ? Group.Coop : Group.PastCoop;
            if (item.IsRezozoReve()) return item.IsFromCurrentRezozoReve() ? Group.RezozoReve : Group.PastRezozoReve;
        }
        if (item.IsLimited()) return !isExpired ? Group.Limited : item.IsSpecialty() ? Group.PastSpecialty : Group.Past;
        if (item.InActiveSet()) return Group.ActiveSet;
        return !item.IsProgression() ? Group.Regular : item.IsProgressionLocked() ? Group.Locked : Group.Unlocked;
    }
}
