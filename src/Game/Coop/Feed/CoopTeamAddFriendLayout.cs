namespace Hollyrest;

/// A team that still lacks its partner, below the bare wire.
public class CoopTeamAddFriendLayout : Layout
{
    readonly ImageLoader goalImage = null!;
    readonly UserProfileGroup me = null!;

    /// Takes the team's place.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not int slot) return;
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
