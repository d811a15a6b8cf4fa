using Tollmere.Transactions;

namespace Hollyrest;

/// A reward of a level. While the level is unfolded, it has a name, and a tap opens the details of an item unless the level is locked.
public class TierItemLayout : Layout
{
    const float LockedAlpha = 0.55f, LockedSaturation = 0.5f;

    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, familyLabel = null!;

    /// Card and texts, visible while the level is unfolded.
    readonly CanvasGroup unfoldedGroup = null!;
    readonly CanvasGroup pictureGroup = null!;
    readonly Button button = null!;

    LineItem reward;
    bool isLocked;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null || !SafeSet.CheckType(data, out reward)) return;
        picture.SetData(reward);
        nameLabel.Text = reward.IsCurrency() ? TextFormat.ToCurrencyName(reward) ?? "" : TextFormat.GetCoopRewardLabelText(reward);
        familyLabel.Text = reward.IsCurrency() ? TextFormat.ToCurrencyValue(reward)
            : reward.IsItem() ? GlobalData.GameData?.ItemDetails[reward.id]?.Cultivar ?? ""
            : "";
        familyLabel.SetActive(familyLabel.Text.Length > 0);
    }

    public void SetLocked(bool locked)
    {
        isLocked = locked;
        (pictureGroup.Alpha, picture.SaturationController.Saturation) = locked ? (LockedAlpha, LockedSaturation) : (1, 1);
    }

    bool CanShowDetails(bool open) => open && !isLocked && reward.IsItem();

    public void Set(Rectangle slot, bool open)
    {
        AdoptAnchors(slot);
        (Rectangle.AnchoredPosition, Rectangle.SizeDelta) = (slot.AnchoredPosition, slot.SizeDelta);
        (unfoldedGroup.Alpha, button.Interactable) = (open ? 1 : 0, CanShowDetails(open));
    }

    /// Takes over the slot's anchors and pivot, but keeps the current position.
    void AdoptAnchors(Rectangle slot)
    {
        var place = Rectangle.LocalPosition + (slot.Pivot - Rectangle.Pivot) * Rectangle.Size;
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot) = (slot.AnchorMin, slot.AnchorMax, slot.Pivot);
        Rectangle.LocalPosition = place;
    }

    public Sequence MoveTo(Rectangle slot, bool open, float seconds)
    {
        button.Interactable = CanShowDetails(open);
        AdoptAnchors(slot);
        return new Sequence()
            .Insert(0, Object.SlideTo(slot.AnchoredPosition, seconds).Ease(Ease.OutCubic))
            .Insert(0, Object.ResizeTo(slot.SizeDelta, seconds).Ease(Ease.OutCubic))
            .Insert(0, unfoldedGroup.FadeTo(open ? 1 : 0, seconds));
    }

    public void OnPressed()
    {
        if (GlobalData.GameData?.Items.GetLocalized(reward.id) is { } item) CanvasManager.Instance?.PushPopup<ItemDetailsPopup>(item);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
