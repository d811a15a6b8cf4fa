using Hollyrest;
using Kinloft.Client.Config;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class SeedPackSamples : Samples
{
    public SeedPackSamples()
    {
        Add("NurtureCardCountBadge", new NurtureCardCountBadge.Data { Count = 3, IsNew = true },
            ("one", new NurtureCardCountBadge.Data { Count = 1 }), ("many", new NurtureCardCountBadge.Data { Count = 128 }));
        string[] views =
            ["NurtureSeedPack3dLayout", "SeedPackBoxInformationPopup", "SeedPackBoxProbabilityPopup", "NurseryItemButton", "NurtureItemButton"];
        foreach (string view in views) Add(view, 1);
        Add("NurtureCollectionPrizeRewardLayoutv2", new LineItem(Table.Currency, Currency.Diamonds, 250));
        Add("NurtureCollectionPrizeRewardLayout", new LineItem(Table.Currency, Currency.Diamonds, 250));
        Add("NurtureCollectionProgressBarSegment", new NurtureCollectionProgressBarSegment.Data(IsFront: true, IsEnd: false, IsFilled: true));
        Add("NurtureSelectionHeaderLayout", 1);
        Add("NurtureProgressLayout", "");
        Add("NurtureSeedPackBoxPopup", new NurtureSeedPackBoxPopup.PopupData());
        Add("ItemMysteryOverlay", new ItemData { NurtureId = 1 });
    }

    /// This setting covers plants that the player has yet to grow.
    protected override void FillManagers() => ConfigService.Config["nurture_collection"] = "true";
}
