using Tollmere.Transactions;

namespace Hollyrest;

/// Tile for a reward in a currency. For trees, a tap explains where they are planted.
public class CurrencyInfoButton : Layout
{
    readonly ImageLoader image = null!;
    readonly Label currencyLabel = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly CurrencyInfoButtonAnimation currencyInfoButtonAnimation = null!;

    LineItem lineItem;

    public int ItemId => lineItem.id;

    public override void OnCreate() => pressHandler.OnPressed = OnInfoButtonPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out LineItem given)) return;
        lineItem = LineItemUtils.UpdateVisualReward(given);
        if (lineItem.GetCurrency() is not { } currency) return;
        currencyLabel.Text = lineItem.IsTrees() ? TextFormat.ToTitle(StringConstants.OTP.PlantARealTree)
            : lineItem.IsGuaranteeNewBoost() ? StringConstants.EndlessOffers.GuaranteedNew
            : $"{TextFormat.CurrencyFormat(lineItem.c)} {currency.ToString((int)Math.Min(lineItem.c, int.MaxValue))}";
        image.SetData(currency.GetImagePathBasedOnAmount(lineItem.c));
    }

    public void OnInfoButtonPressed()
    {
        if (lineItem.IsTrees()) Engine.Get<OTPManager>()?.OpenInfoPopup(1);
    }

    public override void Clear()
    {
        base.Clear();
        currencyInfoButtonAnimation.Clear();
        image.Clear();
    }
}
