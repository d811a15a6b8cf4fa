namespace Hollyrest;

/// Card of an empty team slot, which asks the player to add a friend.
public class CoopTeamAddFriendLayout : Layout<int>
{
    readonly ImageLoader goalImage = null!;
    readonly UserProfileGroup me = null!;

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
