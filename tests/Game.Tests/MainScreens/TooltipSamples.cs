using Hollyrest;

sealed class TooltipSamples : Samples
{
    public TooltipSamples()
    {
        Add("TooltipPopup", new TooltipData { Title = "A sprout", Text = "Friends can have one, too." },
            ("button", new TooltipData { Title = "A set", Text = "These four belong together.", ButtonText = "Alle ansehen" }), ("long", new TooltipData { Text = Tale }));
        foreach (string kind in (string[])["SmallTooltipPopup", "LargeTooltipPopup", "FirstPreviewTooltipPopup", "FirstTitleTooltipPopup", "MaxPreviewTooltip", "OwningItemsTooltipPopup", "AchievementTooltipPopup", "CheckOutVotingTooltipPopup", "ClimateTooltipPopup", "TitleTooltip"])
            Add(kind, new TooltipData { Title = "Nachbarschaftsgärtner", Text = "Friends can have one, too." }, ("text alone", new TooltipData { Text = "This one wants to grow." }), ("long", new TooltipData { Title = Tale, Text = Tale }));
        Add("ItemSetTooltipPopup", new TooltipData { Title = "A set", Text = "These four belong together.", ButtonText = "Alle ansehen" });
        Add("CoopPartnerProgressTooltipPopup", static () => new List<CoopTeamData> { Team("1", "Marigold", 15), Team("2", "Bartholomew of the Long Meadow", 1280), Team("3", "Ida", 0) });
    }

    /// The partner has added so much since the last look.
    static CoopTeamData Team(string id, string partner, int added)
    {
        var team = new CoopTeamData { Id = id, Partner = new() { Name = partner }, PartnerProgress = 10 };
        team.SaveLastProgressFeed();
        team.PartnerProgress += added;
        return team;
    }
}
