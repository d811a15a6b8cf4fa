using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a listing's name, picture, price, tag and remaining time on its button. Claimed listings are greyed out.
public class StoreGroup : Layout
{
    const float ClaimedSaturation = 0.35f;

    readonly ImageLoader? image;
    readonly Label? descriptionLabel, rewardLabel, currencyTypeLabel, fullRewardLabel;
    readonly ContentSizeToText? titleSize, bodySize;
    readonly Pill? tagPill, pricePill;

    /// Pictures and texts that turn grey when the listing is claimed.
    readonly List<SaturationController> saturationControllers = [];
    readonly List<Label> claimLabels = [];

    readonly SceneObject? endTimerGroup;
    readonly Label? endTimerLabel;

    readonly Image? timerImage;

    // Lists, since some templates show these in two places.
    readonly List<SceneObject> referencePriceGroup = [];
    readonly List<Label> title = [], referencePricePoint = [], referencePricePointText = [], subtitle = [];

    /// Title and ribbon for listings with a background colour.
    readonly List<Label> altColorTitle = [];
    readonly List<Image> backgroundHexImage = [];

    StoreItemData? storeItemData;
    bool hasTimeExpired;

    /// Pictures created at run time, such as those of a bundle's tiles, that turn grey as well.
    public IEnumerable<SaturationController> RuntimePictures { get; set; } = [];

    public float PriceCurrencyIconSize { get; set; } = 18;

    public bool IsClaimed => storeItemData?.IsClaimed == true;
    public bool ShowEndTimer => storeItemData is { IsClaimed: false, EndTime: not 0 };
    public bool HasTimedOut => ShowEndTimer && storeItemData!.EndTime < Time.Now;
    public bool ShowTag => storeItemData is { IsClaimed: false } item && !string.IsNullOrEmpty(item.SaleLabel);
    public bool HasReferencePrice => StoreUtils.HasReferencePrice(storeItemData);
    public bool ShowReferencePrice => HasReferencePrice && !IsClaimed;

    public bool HasBackgroundColor => storeItemData?.BackgroundHex is { A: > 0 } color && color != Color.White;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref storeItemData)) return;
        hasTimeExpired = false;
        SetFields();
    }

    /// Sets the texts and pictures that stay the same while the listing is shown.
    public void SetFields()
    {
        if (storeItemData is not { } item) return;
        foreach (var label in title.Concat(altColorTitle)) label.Text = item.DisplayName;
        titleSize?.Adjust();
        foreach (var label in altColorTitle) label.SetActive(HasBackgroundColor);
        foreach (var label in subtitle)
        {
            label.Text = item.Subtitle ?? "";
            label.SetActive(label.Text.Length > 0);
        }
        image?.Localized = item.LocalizedImage;
        if (item.Image is not null) image?.SetData(item.Image);
        descriptionLabel?.Text = item.Description ?? "";
        bodySize?.Adjust();
        foreach (var label in referencePricePointText) label.Text = item.ReferencePricePointText ?? "";
        var (reward, currency) = (StoreUtils.ToRewardString(item), LineItemUtils.FindCurrency(StoreUtils.CombinedRewards(item).id)?.NamePlural ?? "");
        rewardLabel?.Text = reward;
        currencyTypeLabel?.Text = currency;
        fullRewardLabel?.Text = $"{reward} {currency}";
    }

    public override void Refresh()
    {
        base.Refresh();
        if (storeItemData is not { } item) return;
        SetTag(item);
        SetClaimed(item);
        foreach (var group in referencePriceGroup) group.ActiveSelf = ShowReferencePrice;
        foreach (var label in referencePricePoint) label.Text = StoreUtils.GetReferencePriceString(item);
    }

    void SetTag(StoreItemData item)
    {
        tagPill.SetActive(ShowTag);
        if (!ShowTag) return;
        tagPill?.Set(StoreUtils.GetLocalizedTag(item));
        if (StoreUtils.GetColor(item) is var color && color != Color.Clear) tagPill?.SetColor(color);
    }

    void SetClaimed(StoreItemData item)
    {
        if (IsClaimed) pricePill?.Set(StringConstants.Claimed, Colors.DisabledGrey);
        else pricePill?.Set(StoreUtils.GetPriceString(item, PriceCurrencyIconSize), Styles.Get<Color>("leaf"));
        foreach (var picture in saturationControllers.Concat(RuntimePictures))
        {
            picture.SetTint(IsClaimed ? Colors.DisabledGrey : Color.White);
            picture.Saturation = IsClaimed ? ClaimedSaturation : 1;
        }
        foreach (var label in claimLabels) label.Color = IsClaimed ? Colors.DisabledGrey : Colors.TextDefaultDarkBlue;
        foreach (var ground in backgroundHexImage) ground.Color = IsClaimed && HasBackgroundColor ? Colors.DisabledGrey : item.BackgroundHex;
        var color = IsClaimed ? Colors.DisabledGrey : HasBackgroundColor ? item.BackgroundHex : Colors.TextDefaultDarkBlue;
        foreach (var label in subtitle) label.Color = color;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (storeItemData is not null) UpdateEndTimer(storeItemData.EndTime);
    }

    void UpdateEndTimer(long end)
    {
        endTimerGroup.SafeSetActive(ShowEndTimer);
        if (!ShowEndTimer) return;
        timerImage.SetEnabled(!hasTimeExpired);
        endTimerLabel?.Text = $"<size=21>{Icons.time}</size> {GetEndTimeString(end)}";
        endTimerLabel.SetColor(!hasTimeExpired && Time.IsLessThan24HoursRemaining(end) ? Colors.SaleBundleRed : Colors.TextDefaultDarkBlue);
        if (!HasTimedOut || hasTimeExpired) return;
        hasTimeExpired = true;
        EventManager.Invoke(UIEvent.RefreshStore);
        EventManager.Invoke(UIEvent.TimerExpired);
    }

    public string GetEndTimeString(long endTime) => IsClaimed ? ""
        : Time.Now < endTime ? TextFormat.GetTimeRemaining(endTime)
        : SafeSet.Format(StringConstants.SorryExpired, "name", storeItemData?.DisplayName ?? "");

    public override void Clear()
    {
        base.Clear();
        storeItemData = null;
        image?.Clear();
    }
}
