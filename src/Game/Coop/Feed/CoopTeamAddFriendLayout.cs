namespace Hollyrest;

/// A team that still lacks its partner, below the bare wire.
public class CoopTeamAddFriendLayout : Layout<int>
{
    readonly ImageLoader goalImage = null!;
    readonly UserProfileGroup me = null!;

    /// Takes the team's place.
    protected override void Take(int slot)
    {
        me.SetData(GlobalData.UserData?.Profile);
        goalImage.SetData(GlobalData.CoopData?.CMSData?.GoalImages.ElementAtOrDefault(slot) is [var first, ..] ? AssetManager.GetPath(first) : null);
    }

    public override void Clear()
    {
        base.Clear();
        goalImage.Clear();
        me.Clear();
    }
}
