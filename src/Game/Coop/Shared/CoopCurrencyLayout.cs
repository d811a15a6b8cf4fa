using System.Globalization;

namespace Hollyrest;

/// How many tokens the player has.
public class CoopCurrencyLayout : Layout
{
    readonly Label tokenIcon = null!, tokenCountLabel = null!;

    /// Takes the currency's icon.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is string icon) tokenIcon.Text = icon;
    }

    public void SetTokenCount(long count) => tokenCountLabel.Text = count.ToString(CultureInfo.CurrentCulture);
}
