using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Image at the end of the friend search.
public class FriendsBanner : Layout
{
    readonly ImageLoader image = null!;

    public override void Refresh()
    {
        base.Refresh();
        image.SetData(Images.GetImage(Images.FriendsBannerId));
    }
}
