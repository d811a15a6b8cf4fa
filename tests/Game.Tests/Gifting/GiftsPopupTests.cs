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

    [Fact]
    public void Whoever_taps_at_another_row_learns_why_nothing_happens_there_while_he_can_still_read_the_last_reason()
    {
        Engine.Add<TooltipManager>();
        var popup = canvas.OpenPopup<GiftingFriendsPopup>(new GiftingData());
        Assert.NotEqual(Tap(UIEvent.OnSpinPendingOpenGift), Tap(UIEvent.OnGiftingNoGiftCurrency));

        string Tap(UIEvent refusal)
        {
            EventManager.Invoke(refusal, Templates.Create("GiftingFriendButtonLayout", popup)!.Get<GiftingFriendButtonLayout>());
            Frames(60);
            return Assert.Single(canvas.Layers.Root.Object.AllBelow<TooltipPopup>()).Object.Below<Label>()!.Text;
        }
    }
}
