namespace Hollyrest;

/// The order in which lists show items: what is there for a short time first, then what is theirs to use now, and last what they have to wait for.
public static partial class ItemUtils
{
    enum Group
    {
        /// Somebody else's surprise: it isn't shown.
        Hidden,
        Limited, EndlessOffer, Coop, RezozoReve, ActiveSet, Grown, Unlocked, Regular, Locked,
        /// What can't be had any more, but is owned.
        PastSpecialty, PastEndlessOffer, PastCoop, PastRezozoReve, Past,
    }

    /// Without the plants that have to be grown first. Who doesn't say what has been grown gets them all.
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
