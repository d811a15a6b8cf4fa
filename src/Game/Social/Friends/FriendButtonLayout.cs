namespace Hollyrest;

/// A friend: who it is, when he was here last, and what he asks for. On the player's own row he asks his friends.
public class FriendButtonLayout : Layout<FriendButtonData>
{
    const int SecondsOfTip = 4;

    readonly UserProfileGroup profileGroup = null!;
    readonly Pill lastLoginPill = null!;
    readonly Label titleLabel = null!;
    readonly SceneObject newTag = null!, starScore = null!, wish = null!;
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
        newTag.ActiveSelf = Engine.Get<FriendsManager>()?.IsNewInSight(profile.UserId) == true;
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
        titleLabel.Text = UserUtils.GetTitleString(profile) ?? "";
        titleLabel.SetActive(titleLabel.Text.Length > 0);
        (starScore.ActiveSelf, wish.ActiveSelf) = (!isAsking && !IsSelf, isAsking && !IsSelf);
        helpMeOut.SetData(Shown);
        askForSeeds.SetActive(IsSelf && NurtureGiftingManager.FeatureEnabled());
        if (IsSelf) askForSeeds.SetData(Shown);
    }

    /// The friend is glad of the seeds.
    void Thank()
    {
        var thanks = new TooltipData { Text = StringConstants.Nurture.SendSeedPackSuccessfulTooltip, UiTarget = Get<UITarget>(), Follow = true };
        tooltipId = Engine.Get<TooltipManager>()?.ShowTooltip(thanks, SecondsOfTip, removeOnTouchAnywhere: true, "ThankYouTooltipPopup") ?? -1;
    }

    public void OnPressed()
    {
        if (Profile is not { } profile) return;
        if (!IsSelf) FriendsManager.GoToProfileScreen(profile.UserId);
        else if (askForSeeds.Object.ActiveSelf) askForSeeds.OnPressed();
        else EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
    }

    public override void OnDisable() => Engine.Get<TooltipManager>()?.DestroyTooltip(tooltipId);

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
        helpMeOut.Clear();
        askForSeeds.Clear();
    }
}
