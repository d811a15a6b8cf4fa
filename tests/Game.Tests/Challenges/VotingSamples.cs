using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.Vote;

sealed class VotingSamples : Samples
{
    public VotingSamples()
    {
        Add("VoteLayout", Layout("Rosa B."), ("long", Layout("Wilhelmina von der Gartenlaube")));
        Add("VoteBannerPopup", "Vote for gardens and earn coins", ("long", "Stimm über Gärten ab und verdiene Münzen und Diamanten"));
        Add("RewardLayout", new LineItem(Table.Currency, Currency.Coins, 1240), ("missing", new LineItem(Table.Currency, 99, 1)));
        Add("VotingPopup", Paid(100), ("with a gift", Paid(250, gifts: 1)));
        Add("VotingEndedPopup", Paid(100), ("missing", Paid(0)));
    }

    static VoteLayout.LayoutData Layout(string owner) =>
        new(new EntryResultData().Set(new EntryResultDto { EntryId = "7_challenges_1", Score = 4.3f }), new() { UserId = 7, Name = owner });

    static SubmitVoteResponse Paid(long coins, long gifts = 0) => new()
    {
        Transaction = new VerrowInventoryResponse
        {
            Adjustments = new()
            {
                Adjustments = [new() { CommodityKey = "1_2", Quantity = coins }, new() { CommodityKey = "1_18", Quantity = gifts }],
            },
        },
        CapValidationEndTime = DateTime.UnixEpoch.AddYears(80),
    };
}
