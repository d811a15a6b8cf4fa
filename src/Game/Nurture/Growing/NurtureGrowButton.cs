using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Button that grows a plant and shows the cost. Its host decides whether it looks enabled and, separately, whether it takes presses.
public class NurtureGrowButton : Layout
{
    public new sealed class Data
    {
        public required Func<bool> LookEnabled { get; init; }

        /// Without it, the button always takes presses.
        public Func<bool>? IsButtonEnabled { get; init; }

        public Action? OnPressed { get; init; }
        public string? GrowText { get; init; }

        /// Whether the button bounces when it becomes enabled.
        public bool ShouldBounceOnOpen { get; init; } = true;
    }

    const float BounceSeconds = 1;
    const double FadeSeconds = 0.2;

    readonly Button button = null!;
    readonly Box ground = null!;
    readonly Label costText = null!, growText = null!;
    readonly CanvasGroup? costImage;
    readonly CanvasGroup canvasGroup = null!;
    readonly Curve animcurve = null!;

    Data? data;
    bool looksEnabled, isLoud = true, showsMissingCurrency;

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        growText.Text = this.data.GrowText ?? StringConstants.Nurture.Grow;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        bool was = looksEnabled;
        looksEnabled = data.LookEnabled();
        if (looksEnabled && !was && data.ShouldBounceOnOpen)
            AnimUtils.TweenFromAnimationCurve(animcurve, System.Numerics.Vector3.One, scale => Object.LocalScale = scale, BounceSeconds).With(Object);
        // The text about missing currency stays legible on a faded button.
        bool isToBeRead = showsMissingCurrency && !looksEnabled;
        (costText.Color, costText.HasMonochromeSymbols) = isLoud && !isToBeRead ? (Color.White, true) : (Styles.Get<Color>("ink"), false);
        costText.FadeTo(looksEnabled || isToBeRead ? 1 : 0.5f, FadeSeconds);
        costImage?.FadeTo(looksEnabled ? 1 : 0.9f, FadeSeconds);
        canvasGroup.FadeTo(looksEnabled ? 1 : isToBeRead ? 0.6f : 0.25f, FadeSeconds);
        button.Interactable = data.IsButtonEnabled?.Invoke() ?? true;
    }

    /// Switches between green and white. Buttons in a list are white unless they are for the plant that is growing.
    public void SetLoud(bool isLoud)
    {
        (ground.Gradient, this.isLoud) = (isLoud ? Styles.Get<Gradient>("loudLeaf") : null, isLoud);
        growText.Color = isLoud ? Color.White : Styles.Get<Color>("leafDark");
    }

    public void SetCostText(LineItem cost) => SetCostText(TextFormat.ToCurrencyLabel(cost));
    public void SetCostText(string text) => (costText.Text, showsMissingCurrency) = (text, false);

    /// Shows the player's balance and the cost, in a text that stays legible if the button fades because the balance is too low.
    public void SetMissingText(LineItem cost)
    {
        SetCostText($"{TextFormat.ToCurrencyLabelIcon(cost)} {TextFormat.ToCurrencyRatioString(cost, (int)cost.c)}");
        showsMissingCurrency = true;
    }

    /// Shows the cost of a growing plant's next stage, or what is missing for it.
    public void SetCostOf(NurtureData plant)
    {
        if (NurtureUtils.CanGrow(plant.Guid)) SetCostText(NurtureUtils.GetNurtureDisplayCost(plant));
        else SetMissingText(new(Table.Currency, Currency.Water, NurtureUtils.GetGrowCost(plant)));
    }

    public void OnPressed() => data?.OnPressed?.Invoke();

    public override void Clear()
    {
        base.Clear();
        looksEnabled = false;
    }
}
