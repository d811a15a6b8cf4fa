using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A boost that a plant can be started with: what it does, how many there are, and whether it is chosen.
public class NurtureBoostLayout : Layout
{
    public new sealed class Data
    {
        public Func<int, bool>? IsBoostSelected { get; init; }

        /// Without it, the boost can always be chosen.
        public Func<bool>? IsBoostSelecteable { get; init; }

        /// Receives the boost's currency id.
        public Action<int>? OnPress { get; init; }
        public Action? OnUnselectablePress { get; init; }
        public string UnselectableText { get; init; } = "";
        public LineItem LineItem { get; init; }

        /// The boost's offer in the store, which provides its name and description; null if it isn't for sale.
        public StoreItemData? StoreItemData { get; init; }
    }

    const float FadedAlpha = 0.25f;

    readonly CanvasGroup picture = null!;
    readonly ImageLoader image = null!;
    readonly Badge countBadge = null!;
    readonly SceneObject plusIcon = null!, selectedMask = null!;
    readonly Box selectedBoarder = null!, selectedIcon = null!;
    readonly Label title = null!, body = null!;
    readonly Button? button;

    /// Background animations, of which only the one for this boost is shown.
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;

    Data? data;

    public override void SetData(object? data)
    {
        if (CheckData(data, ref this.data)) base.SetData(data);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        var boost = data.LineItem;
        bool isSelected = data.IsBoostSelected?.Invoke(boost.id) == true, isSelectable = data.IsBoostSelecteable?.Invoke() ?? true;
        var color = GetColor(boost);
        selectedIcon.SetActive(isSelected);
        selectedIcon.Color = color;
        selectedBoarder.OutlineColor = isSelected ? color : Color.White;
        selectedMask.ActiveSelf = isSelected || !isSelectable;
        plusIcon.ActiveSelf = boost.c < 1 && isSelectable;
        countBadge.Set((int)boost.c, hideAtZero: false);
        countBadge.SetActive(isSelectable && !isSelected);
        string? name = data.StoreItemData?.DisplayName;
        (title.Text, title.Color) = (string.IsNullOrEmpty(name) ? TextFormat.ToCurrencyName(boost with { c = 1 }) ?? "" : name, color);
        body.Text = GetBody(data, isSelectable);
        image.SetData(LineItemUtils.GetCurrencyImage(boost));
        button?.Interactable = isSelectable || data.OnUnselectablePress is not null;
        picture.Alpha = isSelectable ? 1 : FadedAlpha;
        sproutBoost.SetActive(isSelectable && boost.id == Currency.BoostSprout);
        newPlantBoost.SetActive(isSelectable && boost.id == Currency.GuaranteeNew);
    }

    static string GetBody(Data data, bool isSelectable) => !isSelectable ? data.UnselectableText
        : data.StoreItemData is { } offer ? offer.Subtitle ?? ""
        : data.LineItem.id switch
        {
            Currency.GuaranteeNew => StringConstants.Nurture.AlwaysDiscover,
            Currency.BoostSprout => StringConstants.Nurture.Skip3Steps,
            _ => "",
        };

    internal static Color GetColor(LineItem boost) =>
        Styles.Get<Color>(boost.id switch { Currency.GuaranteeNew => "gemDark", Currency.BoostSprout => "leafDark", _ => "ink" });

    public void OnPressed()
    {
        if (data?.IsBoostSelecteable?.Invoke() == false)
        {
            data.OnUnselectablePress?.Invoke();
            return;
        }
        data?.OnPress?.Invoke(data.LineItem.id);
        Get<UIAnalytics>()?.Send();
        Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
