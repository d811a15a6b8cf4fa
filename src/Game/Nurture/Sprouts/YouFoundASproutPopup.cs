using static Hollyrest.StringConstants;

namespace Hollyrest;

/// A sprout that can be given to a friend for a while.
public class YouFoundASproutPopup : Panel
{
    readonly ImageLoader sproutIcon = null!;
    readonly Row timeLeft = null!;
    readonly CountdownLayout countdownLayout = null!;
    readonly NurseryRewardPanelGroup rewardPanelGroup = null!;
    readonly Label sendButtonText = null!;

    YouFoundASproutPopupData? data;

    bool IsOver { get; set => timeLeft.Object.ActiveSelf = !(field = value); }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        IsOver = false;
        sendButtonText.Text = BabySproutSharing.SendSprout;
        sproutIcon.SetData(this.data.ImageAddress);
        countdownLayout.Clear();
        countdownLayout.OnCountdownEnded += OnCountdownEnded;
        countdownLayout.SetData(this.data.EndTime);
        rewardPanelGroup.SetData(NurtureUtils.CreateNurseryRewardPanelGroupData(
            BabySproutSharing.YouWillReceive, BabySproutSharing.AwardedDescription, this.data.WaterReward, null));
    }

    void OnCountdownEnded()
    {
        IsOver = true;
        sendButtonText.Text = BabySproutSharing.GoBack;
    }

    /// A sprout that has withered is nothing to give away.
    public void OnSendPressed()
    {
        if (!IsOver) EventManager.Invoke(GameEvent.OnNurtureSproutSend, data);
        OnClosePressed();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnYouFoundASproutPopupClosed);
    }

    public override void Clear()
    {
        base.Clear();
        sproutIcon.Clear();
        countdownLayout.Clear();
        rewardPanelGroup.Clear();
    }
}
