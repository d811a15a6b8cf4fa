using Verrow.Common.Friends;

namespace Hollyrest;

/// Row of a player who may become a friend. Depending on the status, its button sends, accepts or withdraws a friend request.
public class SuggestedFriendButtonLayout : Layout<FriendButtonData>
{
    readonly UserProfileGroup profileGroup = null!;
    readonly Pill lastLoginPill = null!;
    readonly Label descriptionLabel = null!;

    /// Title with its icon. Missing in the card, which shows the title as text.
    readonly UserTitleGroup? titleGroup;
    readonly ImageLoader garden = null!;

    /// Buttons and mark for the friendship status; only one of them is visible.
    readonly Button addButton = null!, sentButton = null!;
    readonly Label addLabel = null!;
    readonly SceneObject friendMark = null!;

    Task? task;

    FriendUserData? User => Shown?.UserData;
    int UserId => User?.Profile?.UserId ?? 0;
    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnFriendsUpdated, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnFriendRetracted, id => { if (id is int one && one == UserId) SetStatus(FriendsUserStatus.Unknown); }, whileEnabled: true);
    }

    protected override void Take(FriendButtonData row) => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } row || User is not { Profile: { } profile } user) return;
        profileGroup.SetData(profile);
        profileGroup.Refresh();
        FriendsUtils.SetLastLoginTime(lastLoginPill, row.LastLoginTime);
        titleGroup?.ShowTitleOf(profile);
        titleGroup?.ShowText(row.Description.Length == 0);
        descriptionLabel.Text = row.Description.Length > 0 || titleGroup is not null ? row.Description
            : GameConstants.Configs.TitleFeature ? UserUtils.GetTitleString(profile) ?? "" : "";
        descriptionLabel.SetActive(descriptionLabel.Text.Length > 0);
        garden.SetActive(user.Garden is not null);
        garden.SetData(user.Garden);
        friendMark.ActiveSelf = user.Status == FriendsUserStatus.Accepted;
        sentButton.SetActive(user.Status == FriendsUserStatus.Sent);
        addButton.SetActive(user.Status is not (FriendsUserStatus.Accepted or FriendsUserStatus.Sent));
        addLabel.Text = user.Status == FriendsUserStatus.Pending ? StringConstants.Accept : StringConstants.Friends.Add;
    }

    void SetStatus(FriendsUserStatus status)
    {
        Friends?.SetFriendStatus(UserId, status);
        User?.Status = status;
        SetDirty();
    }

    public void OnPressed() => FriendsManager.GoToProfileScreen(UserId);

    public void OnSentPressed() => Friends?.OpenRetractInvitePopup(UserId, Index);

    public async void OnAddPressed()
    {
        if (task is { IsCompleted: false } || Shown is not { } asked || User is not { } user || Friends is not { } friends) return;
        if (friends.HasReachedMaxFriends)
        {
            EventManager.Invoke(UIEvent.OnMaxInvitableFriendsReached, addButton.Rectangle);
            return;
        }
        try
        {
            var asking = user.Status == FriendsUserStatus.Pending
                ? friends.ReplyInvite(UserId, InviteReply.Accept, Index)
                : friends.InviteFriend(UserId, Index, asked.InviteSource);
            task = asking;
            bool isReply = user.Status == FriendsUserStatus.Pending;
            var status = await Busy.While(addButton, asking);
            if (status is FriendsUserStatus.Sent or FriendsUserStatus.Accepted)
            {
                user.Status = status;
                friends.SetFriendStatus(user.Profile?.UserId ?? 0, status);
            }
            if (!this.Exists()) return;
            if (status == FriendsUserStatus.Unavailable)
                EventManager.Invoke(isReply ? UIEvent.OnOtherUserMaxAcceptableInvitesReached : UIEvent.OnCanNotSendOtherPlayerMaxReached, addButton.Rectangle);
            if (!isReply)
            {
                bool isSearching = CanvasManager.Instance?.IsTopPopup<FriendsSearchPopup>() == true;
                EventManager.Invoke(isSearching ? AnalyticsEvent.OnAddFriendFromSearch : AnalyticsEvent.OnSendAddFromClubs);
            }
            SetDirty();
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
        titleGroup?.Clear();
        garden.Clear();
    }
}
