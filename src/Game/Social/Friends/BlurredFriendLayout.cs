using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Somebody in the distance, where a friend could stand. He has a face also where the content has no picture of him.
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
