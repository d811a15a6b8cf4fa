using Hollyrest;
using Stage;

public sealed class RuleTests : DesignTest
{
    RuleData Rule => Content.Restrictions[1]!;

    [Fact]
    public void A_rule_counts_what_is_tried_on_only_where_that_is_asked_for()
    {
        Own(Tulip);
        Enter();
        Choose(0, Tulip);
        Choose(1, Rose);
        Assert.True(RuleUtils.Evaluate(Rule, Design.EntryData, out int count, checkPreviews: true));
        Assert.Equal(2, count);
        Assert.False(RuleUtils.Evaluate(Rule, Design.EntryData, out count, checkPreviews: false));
        Assert.Equal(1, count);
        Assert.True(RuleUtils.AreChallengeRequirementsMet(Design, [Rule]));
        Assert.True(RuleUtils.AreChallengeRequirementsMet(Design, []));
    }

    [Fact]
    public void A_wish_says_how_much_of_it_is_there_until_it_is_met()
    {
        Enter();
        var wish = Templates.Create("RequirementButton", Canvas.Create().Object)!.Get<RequirementButton>()!;
        wish.SetData(Rule);
        Assert.Equal(["Two red things", string.Format(Loc.Get("Design_SomeOf"), 0, 2)], Words());
        Choose(0, Tulip);
        wish.Refresh();
        Assert.Equal((string.Format(Loc.Get("Design_SomeOf"), 1, 2), false), (Words()[^1], wish.Complete));
        Choose(1, Rose);
        wish.Refresh();
        Assert.True(wish.Complete);
        Assert.Equal(["Two red things"], Words());

        string[] Words() => [.. wish.Object.AllBelow<Label>().Select(static label => label.Text)];
    }

    [Fact]
    public void A_rule_leads_to_the_slot_where_it_is_best_met()
    {
        Own(Tulip);
        Own(Daisy);
        Enter();
        Assert.Equal(["Red"], RuleUtils.ToSearchFilters(Rule, removeCategory: true).Select(static filter => filter.Name));
        // There are red small plants and red shrubs, but the shrub's slot takes both.
        Assert.Equal(1, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
        Choose(1, Tulip);
        Assert.Equal(0, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
        Choose(0, Daisy);
        Assert.Equal(0, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
        Assert.Equal([true, true, false, false], Spawners.Take(4).Select(static slot => Complete(SpawnerUtilities.ContainsRequirementCategory(slot))));
    }

    [Fact]
    public void A_rule_leads_past_a_slot_for_which_everything_is_too_large()
    {
        Enter();
        Assert.Equal(1, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
        (Spawners[1].SizeLimitX, Spawners[1].Size) = (true, new(0.5f));
        Assert.Equal(0, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
        (Spawners[0].SizeLimitX, Spawners[0].Size) = (true, new(0.5f));
        // Where no slot has a fitting item, the best match is returned regardless of size.
        Assert.Equal(1, RuleUtils.GetSpawnerForRule(Rule, Design)!.SpawnerIndex);
    }
}
