namespace Hollyrest;

/// Which scene of a plant plays. With neither flag it is the one that goes on and on.
public sealed class NurtureProgressPopupAnimationData
{
    public NurtureData? NurtureData { get; set; }

    /// The plant has grown, and the player hasn't seen it yet.
    public bool GrowthAnimationPending { get; set; }

    /// The scene that friends are shown, whatever else is pending.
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
