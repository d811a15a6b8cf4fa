namespace Hollyrest;

/// Shows the usual amount next to the larger one of a first-purchase offer, and fades it out once the offer is used.
public class StoreButtonCurrencyFirstPurchaseAnimation : Component
{
    const double HideSeconds = 0.5;

    readonly CanvasGroup canvasGroup = null!;
    readonly Label referenceAmount = null!;

    /// referenceAmountText describes the offer, realPrice shows the amount that it brings.
    readonly Label referenceAmountText = null!, realPrice = null!;

    Tween? hiding;

    public void Set(StoreItemData item)
    {
        if (item is { FallbackListing: not null, IsClaimed: false }) Show(item);
        else if (canvasGroup.Object.ActiveSelf && hiding is not { IsActive: true }) Hide();
    }

    void Hide()
    {
        realPrice.Color = GameConstants.Colors.FirstPurchaseRed;
        hiding = new Sequence()
            .Insert(0, canvasGroup.FadeTo(0, HideSeconds)).Insert(0, referenceAmountText.FadeTo(0, HideSeconds))
            .Insert(0, realPrice.ColorTo(GameConstants.Colors.TextDefaultDarkBlue, HideSeconds)).Then(Clear);
    }

    void Show(StoreItemData item)
    {
        TweenUtils.SafeKill(hiding);
        referenceAmount.Text = StoreUtils.ToFallbackRewardString(item);
        referenceAmountText.Text = item.Description ?? "";
        referenceAmountText.SetActive(referenceAmountText.Text.Length > 0);
        referenceAmountText.Color = referenceAmountText.Color.WithAlpha(1);
        realPrice.Color = GameConstants.Colors.FirstPurchaseRed;
        (canvasGroup.Alpha, canvasGroup.Object.ActiveSelf) = (1, true);
    }

    public void Clear()
    {
        TweenUtils.SafeKill(hiding);
        canvasGroup.Object.ActiveSelf = false;
        referenceAmountText.SetActive(false);
    }
}
