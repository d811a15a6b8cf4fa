using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Queries garden items for the nursery's tabs: new ones a few days at a time, owned ones, and those for sale page by page.
sealed class NurseryCatalogue
{
    const long Window = 5 * Time.Day;
    const int PageSize = 500, ChunkSize = 50;

    SqlStream<InMemoryItemData>? shop;
    int shopOffset;
    long secondsBack;

    public List<Sql> Filters { get; set; } = [];

    public bool HasMoreNew { get; private set; }
    public bool HasMoreToBuy => shop is not null;

    /// Whether any item passes the filters, even one that the shop doesn't show.
    public bool HasAnyToBuy { get; private set; }

    public void Restart()
    {
        Close();
        (shopOffset, secondsBack, HasMoreNew, HasAnyToBuy) = (0, 0, true, false);
    }

    // ---- new ----

    /// Returns the items of the next older period, grouped by day. A period without releases ends the list, while one that only the filters leave empty is
    /// skipped.
    public List<(DateTime Day, List<int> Items)> GetNextNewItems()
    {
        while (HasMoreNew && GlobalData.GameData is { } content)
        {
            long from = Time.ToLong(Time.DateTimeToday) - (secondsBack += Window), until = secondsBack == Window ? Time.Now : from + Window;
            var items = GetReleasedItems(content, from, until, Filters);
            HasMoreNew = items.Count > 0 || Filters.Count > 0 && GetReleasedItems(content, from, until, []).Count > 0;
            if (items.Count > 0) return [.. items.GroupBy(static item => Time.ToDateTime(item.GetStart()).Date).OrderByDescending(static day => day.Key)
                .Select(static day => (day.Key, ItemUtils.AllSort([.. day], isUnlockedWithNurture: null).ConvertAll(static item => item.Id)))];
        }
        return [];
    }

    static List<ItemData> GetReleasedItems(GameData content, long from, long until, List<Sql> filters)
    {
        filters = [.. filters, .. SQLFilters.IsItemAvailable, $"{SQLFilters.ItemStartColumn} >= {from} AND {SQLFilters.ItemStartColumn} < {until}"];
        if (!NUFManager.IsOver) filters.AddRange([SQLFilters.IsItemNotLimited, SQLFilters.IsNotGiftTagged]);
        var items = content.Items.SELECT(filters, SQLFilters.ItemSort);
        items.RemoveAll(ItemUtils.IsExpiredAndNotOwned);
        return items;
    }

    // ---- owned ----

    public List<int> GetOwned()
    {
        var owned = ItemSQLUtils.GetInventoryItemsSorted([.. Filters, .. SQLFilters.ItemFilters, $"count > 0"], SQLFilters.ItemSort);
        List<int> ids = [.. (owned?.GetAll() ?? []).Select(static item => item.Id).Distinct()];
        GlobalData.UserData?.Inventory?.ItemsDatabase.Table?.CloseStream(owned);
        return ids;
    }

    // ---- to buy ----

    /// Empty once there is nothing more.
    public List<int> GetNextShopItems()
    {
        shop ??= OpenPage();
        while (shop is not null)
        {
            var rows = shop.Get(ChunkSize);
            if (rows.Count == 0)
            {
                Close();
                shopOffset += PageSize;
                shop = OpenPage();
                continue;
            }
            List<int> ids = [.. rows.Select(static row => row.Id).Where(static id => GlobalData.GameData?.Items[id]?.ShowInShop() == true)];
            if (ids.Count > 0) return ids;
        }
        return [];
    }

    SqlStream<InMemoryItemData>? OpenPage()
    {
        var page = ItemSQLUtils.GetAllItemSorted([.. Filters, .. SQLFilters.ItemFilters], SQLFilters.ItemSort, PageSize, shopOffset);
        if (page is { HasRows: true })
        {
            HasAnyToBuy = true;
            return page;
        }
        Close(page);
        return null;
    }

    public void Close()
    {
        Close(shop);
        shop = null;
    }

    /// Does nothing for a page of outdated content: its table has closed its pages already.
    static void Close(SqlStream<InMemoryItemData>? page) => GlobalData.GameData?.InMemoryItemData.Table?.CloseStream(page);
}
