namespace Hollyrest;

/// Row for a member of the player's club, with the member's rank by experience.
public class ClubUserProfileLayout : Layout<ClubUserProfileData>
{
    readonly Label numberLabel = null!, nameLabel = null!, experienceLabel = null!;
    readonly UserProfileGroup profileGroup = null!;
    readonly UserTitleGroup titleGroup = null!;
    readonly Box ground = null!;

    static ProfileData? Find(int id) => Engine.Get<UserManager>()?.GetUserData(id).Profile;

    protected override void Take(ClubUserProfileData member)
    {
        var profile = Find(member.UserId) ?? ProfileData.Default;
        bool isOwn = member.UserId == GlobalData.UserId;
        profileGroup.SetData(profile);
        (numberLabel.Text, nameLabel.Text) = ($"{member.ClubRank}", profile.Name);
        titleGroup.ShowTitleOf(profile);
        experienceLabel.Text = TextFormat.CurrencyFormatLong(profile.PlayerXpState?.Xp ?? 0);
        (ground.Color, numberLabel.Color) = (Styles.Get<Color>(isOwn ? "mist" : "white"), Styles.Get<Color>(member.ClubRank == 1 ? "sunDark" : "quiet"));
    }

    public void OnPressed()
    {
        if (Shown is not { } member) return;
        if (member.UserId == GlobalData.UserId) EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
        else FriendsManager.GoToProfileScreen(member.UserId);
    }

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
        titleGroup.Clear();
    }
}
