using Hollyrest;

sealed class TooltipSamples : Samples
{
    static readonly string[] kinds =
    [
        "SmallTooltipPopup", "LargeTooltipPopup", "FirstPreviewTooltipPopup", "FirstTitleTooltipPopup", "MaxPreviewTooltip",
        "OwningItemsTooltipPopup", "AchievementTooltipPopup", "CheckOutVotingTooltipPopup", "ClimateTooltipPopup", "TitleTooltip",
        "SendMoreSeedPacksInTimePopup", "MaxSeedPacksSentPopup",
    ];

    public TooltipSamples()
    {
        Add("TooltipPopup", new TooltipData { Title = "A sprout", Text = "Friends can have one, too." },
            ("button", new TooltipData { Title = "A set", Text = "These four belong together.", ButtonText = "Alle ansehen" }),
            ("long", new TooltipData { Text = Tale }));
        foreach (string kind in kinds)
            Add(kind, new TooltipData { Title = "Nachbarschaftsgärtner", Text = "Friends can have one, too." },
                ("text alone", new TooltipData { Text = "This one wants to grow." }),
                ("long", new TooltipData { Title = Tale, Text = Tale }));
        Add("TimedTooltipPopup", new TooltipData { Text = "This one wants to grow." });
        Add("ItemSetTooltipPopup", new TooltipData { Title = "A set", Text = "These four belong together.", ButtonText = "Alle ansehen" });
        Add("CoopPartnerProgressTooltipPopup",
            static () => new List<CoopTeamData>
            {
                SampleTeam.Make("1", "Marigold").Help(15),
                SampleTeam.Make("2", "Bartholomew of the Long Meadow").Help(1280),
                SampleTeam.Make("3", "Ida"),
            });
    }
}
