using Hollyrest;
using Stage;

public class GiftsPopupTests : GameTest
{
    [Fact]
    public void The_large_present_stands_upright_again_however_it_was_left()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            var present = canvas.OpenPopup<GiftingFriendsPopup>(new GiftingData())!.Below<ImageLoader>()!.Object;
            Assert.Equal(0, present.LocalAngles.Z);
            Frames(60 * 6 + 3);
            Assert.NotEqual(0, present.LocalAngles.Z);
            canvas.CloseCurrentPopup();
            Frames(20);
        }
    }
}
