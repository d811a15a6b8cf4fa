using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Placeholder in the ranking of a player without friends. If the content has no image for it, a face is drawn.
public class BlurredFriendLayout : Layout<int>
{
    readonly ImageLoader image = null!;
    readonly Portrait portrait = null!;

    protected override void Take(int place)
    {
        portrait.Seed = $"{place}";
        image.SetData(GlobalData.GameData?.Assets.Find(Images.BlurredFriendIds[place % Images.BlurredFriendIds.Length])?.Path);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
