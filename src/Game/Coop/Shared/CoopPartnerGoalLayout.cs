namespace Hollyrest;

/// The player and a partner, or an empty place for one, with the goal that they could grow between them.
public class CoopPartnerGoalLayout : Layout<int>
{
    readonly CoopGroup? coopGroup;
    readonly List<UserProfileGroup> userProfileGroups = [];

    /// Takes the partner's id; 0 as long as there is none.
    protected override void Take(int partnerId)
    {
        foreach (var (group, user) in userProfileGroups.Zip((int[])[GlobalData.UserId, partnerId]))
            group.SetData((user == 0 ? null : Engine.Get<UserManager>()?.GetUserData(user).Profile) ?? ProfileData.Default);
        coopGroup?.SetData(GlobalData.CoopData);
    }

    public override void Clear()
    {
        base.Clear();
        coopGroup?.Clear();
        foreach (var group in userProfileGroups) group.Clear();
    }
}
