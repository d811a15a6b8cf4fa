using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Covers an item that has to be grown in the nursery until the player has done so.
public class ItemMysteryOverlay : Layout
{
    /// The card that says no more than what kind of plant it is.
    readonly SceneObject disabledView = null!;
    readonly IconElement? icon;
    readonly Label? title, subTitle, headerText;

    /// What is there otherwise.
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
        // What grows everywhere grows here, too.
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
