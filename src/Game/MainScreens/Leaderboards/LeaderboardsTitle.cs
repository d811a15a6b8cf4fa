namespace Hollyrest;

/// Heading of the leaderboards, with a button to invite friends that is marked while invitations still earn a reward.
public class LeaderboardsTitle : Layout<LeaderboardsTitle.Data>
{
    public new sealed record Data(string Title, bool HasFriends);

    readonly Label titleLabel = null!;
    readonly SceneObject inviteButton = null!, diamondButton = null!, rewardGroup = null!;

    public override void OnCreate() => this.Listen(GameEvent.InviteRewardsUpdated, SetDirty, whileEnabled: true);

    protected override void Take(Data data) => titleLabel.Text = data.Title;

    public override void Refresh()
    {
        base.Refresh();
        inviteButton.ActiveSelf = FriendsManager.IsFeatureEnabled && (!FriendsManager.IsFacebookConnected || Shown is { HasFriends: true });
        diamondButton.ActiveSelf = FriendsManager.IsFeatureEnabled;
        rewardGroup.ActiveSelf = Engine.Get<InviteManager>() is { IsCompleted: false };
    }

    public void OnInviteButtonPressed() => FriendsManager.OpenSearchPopup(true);
}
