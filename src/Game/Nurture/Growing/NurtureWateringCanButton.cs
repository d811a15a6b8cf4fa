using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Button that waters a plant with a watering can, or buys one for diamonds. It also explains the player's first can, and animates a sale price.
public class NurtureWateringCanButton : Layout
{
    public new sealed class Data
    {
        public required Func<bool> LookEnabled { get; init; }
        public Action? OnPressed { get; init; }
    }

    const int WateringCanImageId = 25977;
    const float ScrimAlpha = 0.25f, SlashWidth = 70, Shown = 0.99f;
    const double ScrimFadeSeconds = 0.4, PulseDelay = 2;
    const float TooltipSeconds = 6;

    readonly ImageLoader mainIcon = null!;
    readonly Label buttonLabel = null!;
    readonly SceneObject currencyBadge = null!, countBubble = null!, saleBadge = null!;
    readonly Label waterAmountLabel = null!, countLabel = null!, saleLabel = null!;
    readonly Rectangle saleSlash = null!;
    readonly GenericAreaPulse? tooltipPulse;
    readonly TooltipPopup tooltip = null!;
    readonly Image tooltipScrim = null!;
    readonly UITarget tooltipTarget = null!;

    Data? data;
    bool hasAnimatedSale;
    Routine? showingTooltip;

    public readonly Button Button = null!;

    /// Price in diamonds that the button shows.
    public int Price { get; private set; }

    static int PriceNow => Configs.Nurture.WateringCanSaleIsActive ? Configs.Nurture.WateringCanSalePrice : Configs.Nurture.WateringCanPrice;

    /// Fades the whole button, for its host. SubButtons fades only what surrounds the can while it pours.
    public CanvasGroup CanvasGroup => Get<CanvasGroup>()!;
    public readonly CanvasGroup SubButtons = null!;

    public SceneObject Can => mainIcon.Object;

    /// Whether the player knows what cans are for.
    public static bool HasSeenTutorial =>
        NUFManager.GetFlag(SaveKeys.NUFFlags.HasSeenWateringCanTutorial, false) && !NUFManager.IsActive("NUFNurtureSecondary");

    static LineItem Cans => GlobalData.UserData?.Inventory?.GetLineItem(Table.Currency, Currency.WateringCan) ?? default;

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        int water = Configs.Nurture.WateringCanWater;
        mainIcon.SetData(Images.GetImage(WateringCanImageId));
        Button.Interactable = true;
        currencyBadge.ActiveSelf = water > 0;
        waterAmountLabel.Text = $"+{water}<size=24>{TextFormat.GetCurrencyIcon(Currency.Water)}</size>";
        ShowPrice();
        ToggleWateringCanTutorial();
        countLabel.Text = $"{Cans.c}";
        countBubble.ActiveSelf = Cans.c > 0;
        Refresh();
    }

    /// Shows the current price. A sale price is left out at first, since AnimateSale reveals it.
    void ShowPrice()
    {
        Price = PriceNow;
        saleBadge.ActiveSelf = false;
        buttonLabel.Text = Cans.c > 0 ? StringConstants.Use : hasAnimatedSale || !Configs.Nurture.WateringCanSaleIsActive ? PriceLabel : "";
    }

    string PriceLabel => TextFormat.ToCurrencyLabel(new LineItem(Table.Currency, Currency.Diamonds, Price));

    public override void Refresh()
    {
        base.Refresh();
        Object.ActiveSelf = data?.LookEnabled() == true;
    }

    /// Undoes the changes of the pouring animation.
    public void Reset()
    {
        SubButtons.Alpha = 1;
        Can.LocalRotation = System.Numerics.Quaternion.Identity;
    }

    public void OnPressed() => data?.OnPressed?.Invoke();

    // ---- the first can ----

    void ToggleWateringCanTutorial()
    {
        tooltip.SetActive(false);
        tooltipPulse.SetActive(false);
        tooltipScrim.SetActive(false);
        if (data?.LookEnabled() == true && Cans.c > 0 && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasSeenWateringCanTutorial, false)) OpenTooltip();
    }

    void OpenTooltip()
    {
        tooltipScrim.SetActive(true);
        tooltipScrim.SetAlpha(0);
        showingTooltip?.Stop();
        showingTooltip = Run(AlphaTooltip());
    }

    /// Shows the tooltip once the button has faded in.
    IEnumerator AlphaTooltip()
    {
        while (CanvasGroup.Alpha <= Shown) yield return null;
        tooltipScrim.FadeTo(ScrimAlpha, ScrimFadeSeconds);
        tooltip.SetActive(true);
        tooltip.SetData(new TooltipData
        {
            Text = string.Format(StringConstants.Nurture.InstantlyAddXWaterToYourPlant, Icons.water, Configs.Nurture.WateringCanWater),
            UiTarget = tooltipTarget,
        });
        tooltip.Run(tooltip.SetAlpha(TooltipSeconds));
        NUFManager.SaveFlag(SaveKeys.NUFFlags.HasSeenWateringCanTutorial, true);
        yield return Wait.Seconds(PulseDelay);
        tooltipPulse.SetActive(true);
        showingTooltip = null;
    }

    public void CloseTooltip()
    {
        showingTooltip?.Stop();
        showingTooltip = null;
        tooltipPulse.SetActive(false);
        if (tooltipScrim.Object.ActiveSelf) tooltipScrim.FadeTo(0, ScrimFadeSeconds).Then(() => tooltipScrim.SetActive(false));
        if (tooltip.Object.ActiveSelf) tooltip.ForceClose();
    }

    // ---- a lower price ----

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is null) return;
        if (Price != PriceNow) ShowPrice();
        if (!hasAnimatedSale && CanvasGroup.Alpha >= 1) AnimateSale();
    }

    /// The old price drops out of the button and is crossed out, then the new one comes.
    void AnimateSale()
    {
        hasAnimatedSale = true;
        if (!Configs.Nurture.WateringCanSaleIsActive || Cans.c > 0) return;
        saleBadge.ActiveSelf = true;
        saleBadge.Rectangle!.AnchoredPosition = new(13, -21);
        saleSlash.Width = 0;
        saleLabel.Text = Configs.Nurture.WateringCanPrice.ToString("N0", TextFormat.GetCurrentCulture());
        buttonLabel.Text = "";
        new Sequence()
            .Insert(0, saleBadge.SlideToY(-63, 0.25).Ease(Ease.OutQuad))
            .Insert(0.5, saleSlash.ResizeTo(new(SlashWidth, saleSlash.Height), 0.2))
            .Insert(1, () =>
            {
                buttonLabel.Object.LocalScale = new(1.5f);
                buttonLabel.Text = PriceLabel;
            })
            .Insert(1, buttonLabel.ScaleTo(1, 0.5).Ease(Ease.OutBack))
            .With(Object);
    }
}
