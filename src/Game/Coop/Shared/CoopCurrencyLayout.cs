namespace Hollyrest;

/// Token count of the player, with the currency's icon.
public class CoopCurrencyLayout : Layout<string>
{
    readonly Label tokenIcon = null!, tokenCountLabel = null!;

    public readonly CurrencyButtonIconAnimation Icon = null!;

    /// Takes the currency's icon.
    protected override void Take(string icon) => tokenIcon.Text = icon;

    public void SetTokenCount(long count) => tokenCountLabel.Text = $"{count}";
}
