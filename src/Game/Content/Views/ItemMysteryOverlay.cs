using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Hides a rare plant in lists until the player has grown it in the nursery.
public class ItemMysteryOverlay : Layout
{
    /// Card that covers the item, and shows only its climate.
    readonly SceneObject disabledView = null!;
    readonly IconElement? icon;
    readonly Label? title, subTitle, headerText;

    /// Parts of the item's button that the card replaces.
    readonly SceneObject? itemButtonTop, costText;
    readonly CanvasGroup? canvasGroup;
    readonly Badge? badge;
    readonly SceneObject? itemTag;

    ItemData? data;

    public bool IsMystery =>
        Configs.Nurture.CollectionEnabled && data is { IsNurturable: true } && !data.IsNurtureUncommonOrBelow() && !data.IsUnlockedWithNurture();

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (NUFManager.IsFreeItemsEnabled) return;
        if (IsMystery) SetDisabled();
        else SetEnabled();
    }

    public void SetEnabled() => Show(false);

    public void SetDisabled()
    {
        Show(true);
        // Plants that grow in every climate show the default one.
        var climate = data is { Climate: not 0 and var mask } ? ClimateUtils.GetClimates(mask).FirstOrDefault() : null;
        icon?.SetData(ClimateUtils.GetClimateIconData(climate?.Id ?? ClimateUtils.DefaultClimateId)?.Disabled);
        title?.Text = StringConstants.Items.Mystery;
        subTitle?.Text = string.Format(StringConstants.Items.MysteryPlant, climate?.Name ?? StringConstants.Climates.ClimateDisplayStrings.Temperate);
        headerText?.Text = StringConstants.ItemTags.Grown;
        badge.SetActive(false);
        itemTag.SafeSetActive(true);
    }

    void Show(bool mystery)
    {
        disabledView.ActiveSelf = mystery;
        itemButtonTop.SafeSetActive(!mystery);
        costText.SafeSetActive(!mystery);
        canvasGroup?.BlocksPointer = !mystery;
    }
}
