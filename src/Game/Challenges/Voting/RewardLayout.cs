using Tollmere.Transactions;

namespace Hollyrest;

/// An earned amount of a currency, or a note that the player has reached its maximum.
public class RewardLayout : Layout
{
    readonly RewardPicture image = null!;
    readonly Label amountLabel = null!, nameLabel = null!;

    LineItem reward;

    public Color NormalAmountColor { get; set; } = Color.Parse("#2B3A2B");
    public Color MaxedOutAmountColor { get; set; } = GameConstants.Colors.TooBigOrange;
    public Color NormalNameColor { get; set; } = Color.Parse("#5C6E5C");
    public Color MaxedOutNameColor { get; set; } = Color.Parse("#5C6E5C");
    public float MaxOutImageAlpha { get; set; } = 0.2f;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out reward)) return;
        bool isFull = LineItemUtils.GetCurrencyItemIsMaxOut(reward);
        string name = TextFormat.ToCurrencyName(reward) ?? "";
        image.SetData(reward);
        image.Object.GetOrAdd<CanvasGroup>().Alpha = isFull ? MaxOutImageAlpha : 1;
        (amountLabel.Text, amountLabel.Color) = isFull
            ? (string.Format(StringConstants.Nurture.MaxCurrencyName, name), MaxedOutAmountColor)
            : (TextFormat.ToCurrencyLabel(reward), NormalAmountColor);
        (nameLabel.Text, nameLabel.Color) = isFull ? (StringConstants.Nurture.MaxCurrencyNameDescription, MaxedOutNameColor) : (name, NormalNameColor);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
