using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Closes the list of ways to add friends with a garden to share.
public class FriendsBanner : Layout
{
    readonly ImageLoader image = null!;

    public override void Refresh()
    {
        base.Refresh();
        image.SetData(Images.GetImage(Images.FriendsBannerId));
    }
}
