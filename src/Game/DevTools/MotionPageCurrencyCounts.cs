namespace Hollyrest;

/// Stand-in for the header's currency counters on MotionPage.
public class MotionPageCurrencyCounts : Component, ICurrencyCounts
{
    readonly Label label = null!;

    public long CoinCount { get; set { field = value; label.Text = $"{value:N0}"; } }
    public long DiamondCount { get; set; }

    public override void OnCreate() => CoinCount = 1000;
}
