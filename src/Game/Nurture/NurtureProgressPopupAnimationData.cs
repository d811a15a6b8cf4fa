namespace Hollyrest;

/// Selects the animation to play for a plant. With neither flag set, that is the loop of its current stage.
public sealed class NurtureProgressPopupAnimationData
{
    public NurtureData? NurtureData { get; set; }

    /// The plant has grown, and the player hasn't seen it yet.
    public bool GrowthAnimationPending { get; set; }

    /// Whether to play the animation for sharing, which comes before any other.
    public bool IsShareAnimation { get; set; }

    public NurtureProgressPopupAnimationData Set(NurtureProgressPopup.NurturePopupData shown)
    {
        (NurtureData, GrowthAnimationPending, IsShareAnimation) = (shown.NurtureData, shown.GrowthAnimationPending, false);
        return this;
    }

    public NurtureProgressPopupAnimationData Set(NurtureData? nurtureData, bool isShare)
    {
        (NurtureData, GrowthAnimationPending, IsShareAnimation) = (nurtureData, true, isShare);
        return this;
    }
}
