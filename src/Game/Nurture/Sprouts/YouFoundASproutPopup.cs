using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Offers the player a sprout to share with a friend before a countdown ends.
public class YouFoundASproutPopup : Panel<YouFoundASproutPopupData>
{
    readonly ImageLoader sproutIcon = null!;
    readonly CountdownLayout countdownLayout = null!;
    readonly NurseryRewardPanelGroup rewardPanelGroup = null!;
    readonly Label sendButtonText = null!;

    bool isOver;

    protected override void Take(YouFoundASproutPopupData data)
    {
        isOver = false;
        sendButtonText.Text = BabySproutSharing.SendSprout;
        sproutIcon.SetData(data.ImageAddress);
        countdownLayout.Clear();
        countdownLayout.OnCountdownEnded += OnCountdownEnded;
        countdownLayout.SetData(data.EndTime);
        rewardPanelGroup.SetData(NurtureUtils.CreateNurseryRewardPanelGroupData(
            BabySproutSharing.YouWillReceive, BabySproutSharing.AwardedDescription, data.WaterReward, null));
    }

    void OnCountdownEnded()
    {
        isOver = true;
        sendButtonText.Text = BabySproutSharing.GoBack;
    }

    /// Sends the sprout, or only closes the popup if the countdown has ended.
    public void OnSendPressed()
    {
        if (!isOver) EventManager.Invoke(GameEvent.OnNurtureSproutSend, Shown);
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
