namespace Hollyrest;

/// Row of a friend, with the seed pack that the friend asks for. In the player's own row, the player can ask for one.
public class FriendButtonLayout : Layout<FriendButtonData>
{
    const int TooltipSeconds = 4;

    readonly UserProfileGroup profileGroup = null!;
    readonly Pill lastLoginPill = null!;
    readonly UserTitleGroup titleGroup = null!;
    readonly SceneObject newTag = null!, starScore = null!, seedRequestBackground = null!;
    readonly FriendHelpMeOutLayout helpMeOut = null!;
    readonly FriendAskForSeedsLayout askForSeeds = null!;

    int tooltipId = -1;

    ProfileData? Profile => Shown?.UserData?.Profile;
    bool IsSelf => Profile?.UserId == GlobalData.UserId;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnNurtureGiftSent, _ => Refresh(), whileEnabled: true);
        this.Listen(UIEvent.SendSeedPackSuccessfulPopupClosed, receiver =>
        {
            if (receiver is ProfileData { UserId: var id } && id == Profile?.UserId) Thank();
        }, whileEnabled: true);
    }

    protected override void Take(FriendButtonData friend)
    {
        if (Profile is not { } profile) return;
        newTag.ActiveSelf = Engine.Get<FriendsManager>()?.MarkIfNew(profile.UserId) == true;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown?.UserData is not { Profile: { } profile } user) return;
        profileGroup.SetData(profile);
        profileGroup.Refresh();
        if (IsSelf) lastLoginPill.SetActive(false);
        else FriendsUtils.SetLastLoginTime(lastLoginPill, Shown.LastLoginTime);
        bool isAsking = NurtureGiftingManager.FeatureEnabled() && user.AskForGiftStatus.CanSendToRequester();
        titleGroup.ShowTitleOf(profile);
        (starScore.ActiveSelf, seedRequestBackground.ActiveSelf) = (!isAsking && !IsSelf, isAsking && !IsSelf);
        helpMeOut.SetData(Shown);
        askForSeeds.SetActive(IsSelf && NurtureGiftingManager.FeatureEnabled());
        if (IsSelf) askForSeeds.SetData(Shown);
    }

    /// Shows a tooltip in which the friend says thanks for the seeds.
    void Thank()
    {
        var thanks = new TooltipData { Text = StringConstants.Nurture.SendSeedPackSuccessfulTooltip, UiTarget = Get<UITarget>(), Follow = true };
        tooltipId = Engine.Get<TooltipManager>()?.ShowTooltip(thanks, TooltipSeconds, removeOnTouchAnywhere: true, "ThankYouTooltipPopup") ?? -1;
    }

    public void OnPressed()
    {
        if (IsSelf && askForSeeds.Object.ActiveSelf) askForSeeds.OnPressed();
        else OnProfilePressed();
    }

    /// Opens the profile, even if the rest of the row does something else.
    public void OnProfilePressed()
    {
        if (Profile is not { } profile) return;
        if (IsSelf) EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
        else FriendsManager.GoToProfileScreen(profile.UserId);
    }

    public override void OnDisable() => Engine.Get<TooltipManager>()?.DestroyTooltip(tooltipId);

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
        titleGroup.Clear();
        helpMeOut.Clear();
        askForSeeds.Clear();
    }
}
