namespace Hollyrest;

/// Offers to share that the player has planted a tree.
public class ShareOTPMomentPopup : Panel<ShareOTPMomentPopup.Data>
{
    readonly ShareTreeLayout card = null!;
    readonly Button shareButton = null!;
    readonly PendingBlocker pendingBlocker = null!;

    public new sealed record Data(string RegionName, long CommunityCount, bool PlantWhereNeededMost);

    protected override void Take(Data moment)
    {
        card.SetData(moment);
        Sharing.Await(this, pendingBlocker);
    }

    public void OnSharePressed()
    {
        if (Shown is null) return;
        Sharing.ShareAndClose(this, shareButton, DesignScreenshotManager.Share<ShareTreeLayout>(Shown));
    }

    /// Continues with seed pack boxes that were held back, and with further trees to plant.
    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
        Engine.Get<OTPManager>()?.TryOpenPurchasePopup(pushPopup: false);
    }
}
