using Hollyrest.Backend.Content;

public class WishTests
{
    static readonly Dictionary<string, string> filters = new() { ["colors"] = "Color", ["materials"] = "Material", ["styles"] = "Style", ["traits"] = "Trait" };

    /// Tapping a wish opens a slot and filters its items to those that meet the wish, so their category needs that filter.
    [Fact]
    public void Whatever_a_challenge_wishes_for_can_be_looked_for_wherever_it_is()
    {
        var missing =
            from rule in Rule.All
            from want in rule.RequiredProperties
            let filter = filters[Rule.NameOf(want)]
            from item in Items.All
            where Rule.IsMet(want, item)
            from shelf in CategoryGroup.All
            where (shelf.Categories & (item.Category | item.Also)) != 0 && !shelf.Filters.Contains(filter)
            select $"{rule.Text} among {shelf.Categories}: {filter}";
        Assert.Empty(missing.Distinct());
    }
}
