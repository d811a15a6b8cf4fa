using Hollyrest;
using Stage;
using Verrow.Common.Nurture;

public class BoostAndSproutTests : GameTest
{
    [Fact]
    public void The_light_around_a_plant_that_is_sure_to_be_new_goes_with_it()
    {
        var popup = canvas.OpenPopup<NurtureProgressPopup>()!;
        var boosts = popup.Below<NurturePopupBoostAnims>()!;
        var plant = new NurtureData().Set(new NurtureProgressDto { GuaranteeNewBoostEnabled = true });
        var lights = popup.AllBelow<UseUniqueBoostAnim>(inactive: true).Single().Object;
        for (int stage = 0; stage < 2; stage++)
        {
            boosts.Play(new() { NurtureData = plant });
            Frames(150);
            Assert.True(IsLit());
        }

        popup.ActiveSelf = false;
        popup.ActiveSelf = true;
        for (int frame = 0; frame < 150; frame++)
        {
            Frames(1);
            Assert.False(IsLit());
        }

        bool IsLit() => lights.IsActive && lights.AllBelow<CanvasGroup>().Any(static one => one.Alpha > 0);
    }

    [Fact]
    public void Whoever_leaves_a_planted_sprout_by_Escape_gets_his_water()
    {
        int got = 0;
        canvas.Listen(GameEvent.OnNurtureSproutClaim, _ => got++);
        var gift = new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 7, Name = "Marguerite" } };
        canvas.OpenPopup<SuccessSproutInvitePopup>(gift);
        Frames(60);
        EventManager.Invoke(InputEvent.OnBackPressed);
        Frames(60);
        Assert.Equal((1, 0), (got, canvas.PopupCount));
    }
}
