using Tollmere.Econ;
using Verrow.Common.Friends;

namespace Hollyrest;

/// Upper part of a profile: the player's picture, level, name and title. On the player's own profile, a tap edits them.
public partial class ProfileLayout : Layout
{
    const int TooltipSeconds = 5;

    /// Layout widths in canvas units, for a profile with the tab for planted trees. Below MaxNarrowWidth, the tab leaves no room to indent the block; above
    /// MinCentredWidth, there is enough room to centre it.
    const float MaxNarrowWidth = 825, MinCentredWidth = 1000, BlockWidth = 686;

    readonly UserProfileGroup userProfileGroup = null!;
    readonly UserLevelButton levelButton = null!;
    readonly StarScore starScore = null!;
    readonly Label titleLabel = null!;
    readonly UserTitleGroup titleGroup = null!;
    readonly Button nameButton = null!;
    readonly TitleTooltip titleTooltip = null!;
    readonly OneTreePlantedTab otpTab = null!;
    readonly UserTitlePopAnimation titlePopAnimation = null!;
    readonly SceneObject reportButtonHolder = null!, editMark = null!, titlePicture = null!, titleIcon = null!;

    UserData? userData;

    public Label TitleLabel => titleLabel;

    public int UserId => userData?.Id ?? 0;
    public bool IsViewingMyself => UserId != 0 && UserId == GlobalData.UserId;

    UserTitleData? Title => GameConstants.Configs.TitleFeature ? UserUtils.GetTitleData(userData) : null;

    public override void OnCreate()
    {
        UIEvent[] changes =
        [
            UIEvent.OnProfileImageChanged, UIEvent.OnProfileDataChanged, UIEvent.OnCurrencyAnimationComplete,
            UIEvent.OnUsernameChanged, UIEvent.OnTitlesSeenUpdated,
        ];
        foreach (var changed in changes) this.Listen(changed, SetDirty);
        ListenToFriends();
    }

    /// Takes a player's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is int id) userData = Engine.Get<UserManager>()?.GetUserData(id);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (userData?.Profile is not { } profile) return;
        userProfileGroup.SetData(profile);
        userProfileGroup.Refresh();
        userProfileGroup.SetDesigns(userData.ChallengeEntries?.Count);
        levelButton.SetData(new UserLevelButtonData(profile.PlayerXpState, IsViewingMyself ? OnProfilePressed : null));
        starScore.SetData(profile.StarScore);
        starScore.SetActive(!IsViewingMyself);
        reportButtonHolder.ActiveSelf = !IsViewingMyself;
        editMark.ActiveSelf = nameButton.Interactable = IsViewingMyself;
        ShowTitle();
        ShowTrees();
        ShowFriendButton();
    }

    void ShowTrees()
    {
        otpTab.SetActive(GameConstants.Configs.OtpShowUserProfileTab && (IsViewingMyself || GameConstants.Configs.OtpShowOtherUserTreesTab));
        otpTab.ToggleEnabled(IsViewingMyself);
        otpTab.SetData(userData);
        otpTab.Refresh();
        Align();
    }

    void Align()
    {
        float width = Rectangle.Width, middle = Math.Max(0, (width - BlockWidth) / 2);
        bool isCentered = !otpTab.Object.ActiveSelf || width > MinCentredWidth;
        var block = userProfileGroup.Rectangle;
        block.OffsetMin = block.OffsetMin with { X = isCentered ? middle : width < MaxNarrowWidth ? 0 : width * 0.15f };
        block.OffsetMax = block.OffsetMax with { X = isCentered ? -middle : 0 };
    }

    /// Players who own titles but show none are invited to choose one.
    void ShowTitle()
    {
        bool isInvited = Title is null && IsViewingMyself && GameConstants.Configs.TitleFeature && userData?.Inventory?.GetOwned(Table.Title).Count > 0;
        titleGroup.SetData(Title);
        (titlePicture.ActiveSelf, titleIcon.ActiveSelf) = (Title is not null, Title is null);
        titleLabel.Text = Title?.Name ?? StringConstants.Titles.Choose;
        titleGroup.SetActive(Title is not null || isInvited);
        titleGroup.SetBadge(IsViewingMyself);
        // The tutorial for titles points at this button, so it may only start while the button is visible.
        if (IsViewingMyself && titleGroup.Object.IsActive) EventManager.Invoke(NUFEvent.ProfileTitleShown);
    }

    public override void Clear()
    {
        base.Clear();
        userData = null;
        userProfileGroup.Clear();
        titleGroup.Clear();
        titlePopAnimation.Clear();
        otpTab.Clear();
        titleTooltip.SetActive(false);
    }

    /// Closes the tooltip, so that it isn't still open when the player comes back.
    public override void OnDisable()
    {
        base.OnDisable();
        titleTooltip.SetActive(false);
    }

    // ---- presses ----

    public void OnProfilePressed()
    {
        if (IsViewingMyself) CanvasManager.Instance?.PushPopup<UploadPhotoPopup>();
    }

    public void OnUserNamePressed() => CanvasManager.Instance?.OpenPopup<UsernamePopup>();

    /// For a friend, the popup that ends the friendship opens first. It can report the player, too.
    public void OnReportPressed()
    {
        if (FriendsUtils.GetFriendStatus(UserId) == FriendsUserStatus.Accepted) FriendsManager.OpenFriendsRemovePopup(UserId, showReportOption: true);
        else CanvasManager.Instance?.QueuePopup<ReportUserPopup>(UserId);
    }

    public void OnTitlePressed()
    {
        if (!IsViewingMyself)
        {
            ToggleTooltip();
            return;
        }
        EventManager.Invoke(NUFEvent.OnTitlePressed);
        SelectTitle();
    }

    void ToggleTooltip()
    {
        if (titleTooltip.Object.ActiveSelf) titleTooltip.ForceClose();
        else
        {
            titleTooltip.SetTitle(Title);
            titleTooltip.Run(titleTooltip.SetAlpha(TooltipSeconds));
        }
    }

    async void SelectTitle()
    {
        if (Engine.Get<UserManager>() is not { } user) return;
        var fetching = user.FetchTitlesToChoose();
        Engine.Get<PendingBlockManager>()?.BlockWhile(() => !fetching.IsCompleted);
        if (await fetching is not { } titles) return;
        if (this.Exists() && CanvasManager.Top?.Get<ProfileScreen>() is not null) CanvasManager.Instance?.OpenPopup<SelectTitlePopup>(titles);
    }
}
