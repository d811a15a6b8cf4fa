namespace Hollyrest;

/// On a friend's row: a seed pack that he asks for, and that the player could send.
public class FriendHelpMeOutLayout : FriendSeedBubble
{
    readonly SceneObject seedPackGreyedOut = null!;

    public override void Refresh()
    {
        base.Refresh();
        bool canHelp = NurtureGiftingManager.FeatureEnabled() && User is { Profile: { } profile }
            && profile.UserId != GlobalData.UserId && User.AskForGiftStatus.CanSendToRequester();
        this.SetActive(canHelp);
        if (!canHelp) return;
        ShowSeedPack(User!.AskForGiftStatus.RequestedSeedPack.id);
        seedPackGreyedOut.ActiveSelf = OwnStatus?.ReachedMaxSendCount() == true;
    }

    public override void OnPressed()
    {
        if (User is not { } friend) return;
        if (OwnStatus is { } mine && mine.ReachedMaxSendCount())
        {
            int most = GameConstants.Configs.Nurture.SendSeedPackConfig.SendThreshold;
            string wait = TextFormat.ToRemainingTime(mine.TimeLeftTillSentCooldownRefresh);
            Tell(string.Format(StringConstants.Nurture.SendMoreSeedPacksInTime, most, wait), "MaxSeedPacksSentPopup");
        }
        else NurtureGiftingManager.ShowSendGiftConfirmationPopup(friend.AskForGiftStatus.RequestedSeedPack.id, sendCount: 1, friend, Clear);
    }

    public override void Clear()
    {
        base.Clear();
        this.SetActive(false);
    }
}
