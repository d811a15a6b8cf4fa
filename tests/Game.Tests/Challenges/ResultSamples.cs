using Hollyrest;
using Verrow.Common.Constants;
using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

sealed class ResultSamples : Samples
{
    public ResultSamples()
    {
        var garden = new EntryResultData().Set(new EntryResultDto
        {
            EntryId = "7_challenges_1", Score = 4.62f, ImageUrl = "https://renders.example/7/{SIZE}/1.jpg",
            Rewarded = true, RewardsClaimedOn = DateTime.UnixEpoch.AddDays(1),
        });
        Add("ChallengeResultsLayout", new MailData { Id = "1", Layout = ConstLayouts.ChallengeResultsLayout, IsRead = true, ResultData = garden });
        Add("ShareTopDesignPopup", garden);
        Add("EntryDetailsPanel", garden);
        Add("EntryDetailsSubjectPanel", garden);
        Add("ShopHeaderLayout", new HeaderData("Benches", static () => { }), ("no way", "Gartenbänke aus alten Apfelkisten und anderem Holz"));
        Add("ShopSelectionWarningLayout", ("Two wishes are open", "Choose something else, or add to it."));
        Add("ItemInfoLayout", new ItemData { Name = "Daisy" }, ("long", new ItemData { Name = "Gartenbank aus alten Apfelkisten" }));
        Add("TopDesignsLayout", new TopDesignsLayout.LayoutData([.. Enumerable.Range(0, 9).Select(Design)]));
    }

    static TopUserEntryDto Design(int i) => new() { EntryId = $"{i}_challenges_1", ImageUrl = $"https://renders.example/{i}/{{SIZE}}/{i}.jpg" };
}
