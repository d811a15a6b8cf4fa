using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Explains the boosts to players who have never used one.
public class IntroBoostPopup : Panel
{
    readonly ImageLoader sproutBoostImage = null!, guaranteeNewImage = null!;

    public override void Refresh()
    {
        base.Refresh();
        sproutBoostImage.SetData(LineItemUtils.GetCurrencyImage(new LineItem(Table.Currency, Currency.BoostSprout, 1)));
        guaranteeNewImage.SetData(LineItemUtils.GetCurrencyImage(new LineItem(Table.Currency, Currency.GuaranteeNew, 1)));
    }

    public void OnContinuePressed()
    {
        object? collection = Data;
        base.OnClosePressed();
        // Without a collection there is nothing to choose boosts for.
        if (collection is not null) CanvasManager.Instance?.OpenPopup<NurtureGrowPopup>(collection);
    }

    /// The popup can only be left with its button.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;

    public override void Clear()
    {
        base.Clear();
        sproutBoostImage.Clear();
        guaranteeNewImage.Clear();
    }
}
