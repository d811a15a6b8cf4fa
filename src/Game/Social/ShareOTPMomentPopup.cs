namespace Hollyrest;

/// A tree was planted, one of many: something to tell friends about.
public class ShareOTPMomentPopup : Panel
{
    readonly ShareTreeLayout card = null!;
    readonly Button shareButton = null!;

    Data? moment;

    public new sealed record Data(string RegionName, long CommunityCount, bool PlantWhereNeededMost);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref moment)) card.SetData(moment);
    }

    public async void OnSharePressed()
    {
        if (moment is null) return;
        EventManager.Invoke(AudioEvent.OnConfirm);
        await Busy.While(shareButton, DesignScreenshotManager.Share<ShareTreeLayout>(moment, StringConstants.OTP.PlantATreeWithHollyrest));
        await Sharing.UntilRead(this);
        if (Object.IsActive) OnClosePressed();
    }

    /// What else was given can show now, and there may be another tree.
    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
        Engine.Get<OTPManager>()?.TryOpenPurchasePopup(pushPopup: false);
    }
}
