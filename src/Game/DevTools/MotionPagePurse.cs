namespace Hollyrest;

/// Stands for the header's purse on the page of what moves.
public class MotionPagePurse : Component, ICurrencyCounts
{
    readonly Label label = null!;

    public long CoinCount { get; set { field = value; label.Text = $"{value:N0}"; } }
    public long DiamondCount { get; set; }

    public override void OnCreate() => CoinCount = 1000;
}
