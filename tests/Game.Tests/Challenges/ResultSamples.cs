using Hollyrest;
using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

sealed class ResultSamples : Samples
{
    public ResultSamples()
    {
        Add("ChallengeResultsLayout", new Letter(4.62f));
        Add("EntryDetailsPanel", new Letter(4.62f).ResultData);
        Add("EntryDetailsSubjectPanel", new Letter(4.62f).ResultData);
        Add("TopDesignsLayout", Enumerable.Range(0, 9).Select(static i => new TopUserEntryDto { EntryId = $"{i}_challenges_1", ImageUrl = $"https://renders.example/{i}/{{SIZE}}/{i}.jpg" }).ToList());
    }

    /// As one that was read before.
    sealed record Letter(float Score) : IResultMessage
    {
        public EntryResultData ResultData { get; } = new EntryResultData().Set(new EntryResultDto
        {
            EntryId = "7_challenges_1", Score = Score, ImageUrl = "https://renders.example/7/{SIZE}/1.jpg", Rewarded = true, RewardsClaimedOn = DateTime.UnixEpoch.AddDays(1),
        });
    }
}
