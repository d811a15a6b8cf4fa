namespace Hollyrest;

/// Average costs of the items in a category, and how much players are expected to spend.
public sealed class CostData : CMSData
{
    public float AverageCoinCost { get; set; }
    public float ExpectedCoinSpend { get; set; }
    public float AverageDiamondCost { get; set; }
    public float ExpectedDiamondSpend { get; set; }
}
