using Tollmere.Econ;

namespace Hollyrest;

/// Row with the event tokens that a garden earns for the player's team. Takes the design.
public class SubmissionCoopRewardLayout : Layout<DesignData>
{
    readonly ImageLoader currencyImage = null!;
    readonly Label currencyLabel = null!, currencyCountLabel = null!;

    protected override void Take(DesignData design)
    {
        if (Engine.Get<DesignManager>()?.CoopEvent is not { } coop) return;
        if (LineItemUtils.FindCurrency(coop.CurrencyId) is not { } currency)
        {
            Log.LogError("Could not find coop token");
            return;
        }
        currencyCountLabel.Text = SafeSet.Format(StringConstants.Coop.EarnSubmission,
            "count", $"{CoopUtils.GetTokenRewardCount(design)}", "icon", currency.SpriteIcon ?? "") ?? "";
        currencyLabel.Text = currency.Name;
        currencyImage.SetData(currency.Image);
    }

    public override void Clear()
    {
        base.Clear();
        currencyImage.Clear();
    }
}
