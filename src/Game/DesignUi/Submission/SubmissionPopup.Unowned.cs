using Tollmere.Transactions;

namespace Hollyrest;

/// What the player only tries on: it is paid for, one thing after the other, or left out.
public partial class SubmissionPopup
{
    /// The oldest first.
    static List<(ItemData Item, Spawner Spawner)> GetUnownedItems()
    {
        if (Design is not { } design) return [];
        return [.. Enumerable.Reverse(design.EntryData.Previews)
            .Select(slot => (Item: GlobalData.GameData?.Items[design.EntryData.Items[slot]], Spawner: design.SceneData.Spawners[slot]))
            .Where(static one => one.Item is not null).Select(static one => (one.Item!, one.Spawner))];
    }

    /// How many things there are to buy, and what they cost together.
    static string DescribeUnowned()
    {
        var items = GetUnownedItems().ConvertAll(static one => one.Item);
        var costs = items.SelectMany(static item => item.Costs).GroupBy(static cost => (cost.t, cost.id), static (of, costs) => new LineItem(of.t, of.id, costs.Sum(static cost => cost.c))).ToList();
        return string.Format(Loc.Get(items.Count == 1 ? "Design_OneToBuy" : "Design_ToBuy"), items.Count, TextFormat.ToLabel(costs));
    }

    /// What the garden can't do without goes first, then what a rule needs.
    static UnpurchasedItemSlideout.ItemOffer? GetUnownedItem()
    {
        if (NUFManager.IsFreeItemsEnabled || Design is not { } design) return null;
        var unowned = GetUnownedItems();
        if (unowned.Count == 0) return null;
        if (unowned.Find(static one => SpawnerUtilities.IsRequired(one.Spawner)) is { Item: not null } required) return Offer(required, StringConstants.SubmissionPopup.RequiredForChallengeMessage);
        var unmet = Rules.FindAll(rule => !RuleUtils.Evaluate(rule, design.EntryData, out _, checkPreviews: false));
        return unmet.Count > 0 && unowned.Find(one => RuleUtils.Evaluate(unmet, one.Item)) is { Item: not null } wanted
            ? Offer(wanted, StringConstants.SubmissionPopup.RequiredForChallengeMessage)
            : Offer(unowned[0], StringConstants.SubmissionPopup.DefaultMessage);
    }

    static UnpurchasedItemSlideout.ItemOffer Offer((ItemData Item, Spawner Spawner) one, string message) => new(one.Item, one.Spawner, StringConstants.SubmissionPopup.Title, message);
}
