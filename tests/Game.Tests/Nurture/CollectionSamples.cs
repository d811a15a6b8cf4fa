using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Nurture;

sealed class CollectionSamples : Samples
{
    public CollectionSamples()
    {
        NurtureCollectionData begun = Collection(2), complete = Collection(5);
        Add("NurtureCollectionBannerLayout", complete);
        Add("NurtureCollectionLockedStateLayout", begun);
        Add("NurtureCollectionPrizeLayout", new NurtureCollectionPrizeLayout.Data(complete, ClaimSection: true, null),
            ("waits", new NurtureCollectionPrizeLayout.Data(begun, ClaimSection: false, null)));
        Add("NurtureCollectionPrizeLayoutv2", new NurtureCollectionPrizeLayoutv2.Data(complete, null),
            ("waits", new NurtureCollectionPrizeLayoutv2.Data(begun, null)));
        Add("NurtureRegionCompletionPopup", complete);
        Add("NurtureSelectionBadge", "packet");
        Add("SeedPackBoxBadge", new SeedPackBoxCMSData { SeedPackQty = 12 }, ("one", new SeedPackBoxCMSData { SeedPackQty = 1 }));
    }

    static NurtureCollectionData Collection(int grown) => new NurtureCollectionData()
        .Set(new NurtureCollectionCMSData
        {
            Name = "Hedgerow", NurtureIds = [1, 2, 3, 4, 5], TargetProgress = 3,
            Rewards = [new(Table.Currency, Currency.Diamonds, 250), new(Table.Currency, Currency.Coins, 12_500)],
        })
        .Set(new NurtureCollectionProgressDto { Progress = grown, Unlocked = true, IsPrizeClaimable = grown == 5 });
}
