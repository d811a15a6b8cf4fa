using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Queries items in the order in which lists show them: limited items first, then those that the player can use, and locked or expired ones last.
public static class ItemSQLUtils
{
    delegate Sql Query(IEnumerable<Sql?> filters, IEnumerable<Sql?> sorts);

    public static SqlStream<ResourceData>? GetInventoryItemsSorted(List<Sql>? filters, List<Sql>? sorts)
    {
        if (GlobalData.UserData?.Inventory?.ItemsDatabase.Table is not { } table) return null;
        var groups = new Groups(filters, sorts, (f, s) => table.GetInnerJoinQuery($"gameData.items", f, s));
        return table.SELECT(
        [
            groups.Limited, groups.EndlessOfferExclusive, groups.CoopExclusive, groups.RezozoReveExclusive,
            groups.NurtureUnlocked, groups.Progression, groups.Regular(owned: true),
            groups.LimitedExpiredSpecialtyTagged, groups.OldEndlessOfferExclusive, groups.OldCoopExclusive, groups.OldRezozoReveExclusive,
            groups.LimitedExpired,
        ], 0, 0);
    }

    public static SqlStream<InMemoryItemData>? GetAllItemSorted(List<Sql>? filters, List<Sql>? sorts, int limit, int offset)
    {
        if (GlobalData.GameData?.InMemoryItemData.Table is not { } table)
        {
            Output.Error("The catalogue can't be listed: there is no content yet.");
            return null;
        }
        Sql columns = $"COALESCE(B.id, A.id) AS id, COALESCE(A.nurtureUnlockedCount, 0) AS nurtureUnlockedCount, "
            + $"COALESCE(A.nurtureRarityId, 0) AS nurtureRarityId, COALESCE(B.enabled, 1) AS enabled";
        var groups = new Groups(filters, sorts, (f, s) => table.GetLeftJoinQuery($"gameData.items", f, s, columns));
        return table.SELECT(
            [groups.Limited, groups.NurtureUnlocked, groups.Progression, groups.Regular(owned: false), groups.ProgressionLocked], limit, offset);
    }

    /// Builds a query for each group of the order. The caller's sorts apply after the group's own.
    sealed class Groups(List<Sql>? filters, List<Sql>? sorts, Query getQuery)
    {
        public Sql Limited => Get(SQLFilters.ItemSort, [.. IsLimited, SQLFilters.IsNotNurturable, SQLFilters.IsItemLive]);
        public Sql EndlessOfferExclusive =>
            Get(SQLFilters.ItemSort, SQLFilters.IsEndlessOfferTagged, SQLFilters.IsActiveEndlessOffer, SQLFilters.IsItemNotLive);
        public Sql CoopExclusive => Get(SQLFilters.ItemSort, SQLFilters.IsCoopTagged, SQLFilters.IsActiveCoop, SQLFilters.IsItemNotLive);
        public Sql RezozoReveExclusive => Get(SQLFilters.ItemSort, SQLFilters.IsRezozoReveTagged, SQLFilters.IsActiveRezozoReve, SQLFilters.IsItemNotLive);
        public Sql NurtureUnlocked => GetIncludingGrown(SQLFilters.ItemSort, SQLFilters.IsNurtureUnlocked);
        public Sql Progression =>
            Get(SQLFilters.ProgressionSort, [SQLFilters.IsLevelLocked, SQLFilters.IsUnlocked, .. IsNotLimited, SQLFilters.IsNotNurturable]);
        public Sql ProgressionLocked => Get(SQLFilters.ProgressionSortInverted, SQLFilters.IsLevelLocked, SQLFilters.IsNotUnlocked, SQLFilters.IsNotNurturable);

        public Sql Regular(bool owned) => GetIncludingGrown(SQLFilters.ItemSort,
            [SQLFilters.IsNotLevelLock, .. IsNotLimited, owned ? SQLFilters.IsNotNurtureUnlocked : SQLFilters.IsNotNurturableOrNotCommon, .. NoExclusives]);

        public Sql LimitedExpired =>
            Get(SQLFilters.ItemSort, [.. IsLimited, SQLFilters.IsNotNurturable, SQLFilters.IsItemNotLive, SQLFilters.IsNotSpecialtyTagged, .. NoExclusives]);
        public Sql LimitedExpiredSpecialtyTagged =>
            Get(SQLFilters.ItemSort, [.. IsLimited, SQLFilters.IsNotNurturable, SQLFilters.IsItemNotLive, SQLFilters.IsSpecialtyTagged, .. NoExclusives]);
        public Sql OldEndlessOfferExclusive => Get(SQLFilters.ItemSort, SQLFilters.IsEndlessOfferTagged, SQLFilters.IsNotActiveEndlessOffer);
        public Sql OldCoopExclusive => Get(SQLFilters.ItemSort, SQLFilters.IsCoopTagged, SQLFilters.IsNotActiveCoop, SQLFilters.IsNotEndlessOfferTagged);
        public Sql OldRezozoReveExclusive => Get(SQLFilters.ItemSort,
            SQLFilters.IsRezozoReveTagged, SQLFilters.IsNotActiveRezozoReve, SQLFilters.IsNotEndlessOfferTagged, SQLFilters.IsNotCoopTagged);

        static Sql[] NoExclusives => [SQLFilters.IsNotRezozoReveTagged, SQLFilters.IsNotEndlessOfferTagged, SQLFilters.IsNotCoopTagged];

        /// Tutorial: the items that it has selected count as limited, so that they come first.
        static Sql[] IsLimited => TutorialItems is { } ids ? [$"B.id IN ({ids})", SQLFilters.IsNotEndlessOfferTagged] : [SQLFilters.IsItemLimited];
        static Sql[] IsNotLimited => TutorialItems is { } ids
            ? [$"B.id NOT IN ({ids})", SQLFilters.IsNotEndlessOfferTagged, SQLFilters.IsItemNotLimited]
            : [SQLFilters.IsItemNotLimited];
        static HashSet<int>? TutorialItems => !NUFManager.IsOver && ItemUtils.NufSpecialtyItemIds is { Count: > 0 } ids ? ids : null;

        Sql Get(List<Sql> order, params Sql[] own) => getQuery([.. filters ?? [], .. own], [.. order, .. sorts ?? []]);

        /// Ignores the caller's filter against nursery plants, so that they can be included.
        Sql GetIncludingGrown(List<Sql> order, params Sql[] own) =>
            getQuery([.. (filters ?? []).Where(static filter => !filter.Equals(SQLFilters.IsNotNurturable)), .. own], [.. order, .. sorts ?? []]);
    }
}
