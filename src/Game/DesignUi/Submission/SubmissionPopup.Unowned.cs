using Tollmere.Transactions;

namespace Hollyrest;

/// Previewed items in the submission popup: the player buys them one after the other, or submits the garden without them.
public partial class SubmissionPopup
{
    /// Previewed item that isn't paid for, and the number of slots that it fills.
    sealed record UnpaidItem(ItemData Item, int Places)
    {
        public int Purchases => (Places + ItemUtils.PiecesPerPurchase - 1) / ItemUtils.PiecesPerPurchase;
        public IEnumerable<LineItem> Costs => Item.Costs.Select(cost => new LineItem(cost.t, cost.id, cost.c * Purchases));
    }

    readonly Label unpaidTitle = null!, without = null!, moreItemsLabel = null!;
    readonly SceneObject unpaid = null!;

    /// One for each currency.
    readonly List<RewardIcon> currencies = [];
    readonly List<Label> totals = [];

    /// Pictures of the items that are offered after the current one.
    readonly List<ImageLoader> waiting = [];

    /// The oldest first.
    static List<(ItemData Item, Spawner Spawner)> GetUnownedItems()
    {
        if (Design is not { } design) return [];
        return [.. Enumerable.Reverse(design.EntryData.Previews)
            .Select(slot => (Item: GlobalData.GameData?.Items[design.EntryData.Items[slot]], Spawner: design.SceneData.Spawners[slot]))
            .Where(static one => one.Item is not null).Select(static one => (one.Item!, one.Spawner))];
    }

    static List<UnpaidItem> GetUnpaid() =>
        [.. GetUnownedItems().GroupBy(static one => one.Item.Id, static (_, same) => new UnpaidItem(same.First().Item, same.Count()))];

    /// Shows the number and cost of the purchases, and what the garden goes without if it is submitted as it is.
    void ShowUnpaid(ItemData offered)
    {
        var items = GetUnpaid();
        int purchases = items.Sum(static item => item.Purchases);
        unpaidTitle.Text = purchases == 1 ? StringConstants.SubmissionPopup.TitleForOne : string.Format(StringConstants.SubmissionPopup.Title, purchases);
        var costs = items.SelectMany(static item => item.Costs).GroupBy(static cost => cost.IsDiamonds(), static cost => cost.c);
        ShowTotals([.. costs.OrderBy(static some => some.Key).Select(static some => (some.Key, some.Sum()))], isSum: purchases > 1);
        var (placed, left) = (Design!.EntryData.Items, DesignManager.CopyForSubmission(Design).Items);
        int gone = placed.Where((item, slot) => item != left[slot]).Distinct().Count();
        // Other pieces of the same item may be paid for, and stay in the garden.
        int stay = left.Count(item => item == offered.Id), go = placed.Count(item => item == offered.Id) - stay;
        without.Text = string.Format(Loc.Get(gone == 1 ? "Design_Without" : "Design_WithoutMore"), offered.Name, gone - 1, stay > 0 ? $"{go} × " : "");
        ShowOtherUnpaidItems(items.FindAll(item => item.Item.Id != offered.Id));
    }

    void ShowTotals(List<(bool IsDiamonds, long Amount)> costs, bool isSum)
    {
        for (int i = 0; i < totals.Count; i++)
        {
            bool isThere = i < costs.Count;
            currencies[i].SetActive(isThere);
            totals[i].SetActive(isThere);
            if (!isThere) continue;
            currencies[i].Kind = costs[i].IsDiamonds ? RewardIcon.Type.Gem : RewardIcon.Type.Coin;
            string amount = TextFormat.CurrencyFormatLong(costs[i].Amount);
            totals[i].Text = isSum && i == costs.Count - 1 ? string.Format(Loc.Get("Design_InAll"), amount) : amount;
        }
    }

    /// As many as there is room for; the last place tells how many more there are.
    void ShowOtherUnpaidItems(List<UnpaidItem> items)
    {
        int shown = items.Count <= waiting.Count ? items.Count : waiting.Count - 1;
        for (int i = 0; i < waiting.Count; i++)
        {
            waiting[i].SetActive(i < shown);
            waiting[i].SetData(i < shown ? items[i].Item.Thumbnail : null);
        }
        moreItemsLabel.SetActive(items.Count > shown);
        moreItemsLabel.Text = $"+{items.Count - shown}";
    }

    /// Next item to offer: one in a required slot, or else one that an unmet rule needs, or else the oldest.
    static UnpurchasedItemSlideout.ItemOffer? GetUnownedItem()
    {
        if (NUFManager.IsFreeItemsEnabled || Design is not { } design) return null;
        var unowned = GetUnownedItems();
        if (unowned.Count == 0) return null;
        if (unowned.Find(static one => SpawnerUtilities.IsRequired(one.Spawner)) is { Item: not null } required)
            return Offer(required, StringConstants.SubmissionPopup.DefaultMessage);
        var unmet = Rules.FindAll(rule => !RuleUtils.Evaluate(rule, design.EntryData, out _, checkPreviews: false));
        return unmet.Count > 0 && unowned.Find(one => RuleUtils.Evaluate(unmet, one.Item)) is { Item: not null } wanted
            ? Offer(wanted, StringConstants.SubmissionPopup.RequiredForChallengeMessage)
            : Offer(unowned[0], StringConstants.SubmissionPopup.DefaultMessage);

        UnpurchasedItemSlideout.ItemOffer Offer((ItemData Item, Spawner Spawner) one, string message) =>
            new(one.Item, one.Spawner, unowned.Count(other => other.Item.Id == one.Item.Id), message);
    }
}
