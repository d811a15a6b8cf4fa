using Hollyrest;
using Stage;

public class ContentRaiserTests : GameTest
{
    readonly SceneObject screen, purse;

    public ContentRaiserTests()
    {
        screen = Templates.Parse("""
            <Object>
              <Image name="before" size="10 10"/>
              <ContentRaiser name="purse" anchor="top right" size="100 50" margin="0 40 20 0"><Label name="count" color="#123456" anchor="left" width="40"/></ContentRaiser>
              <Image name="behind" size="10 10"/>
              <EffectsLayerContentRaiserTarget target="Purse" contentToRaise="#purse" textToWhiten="#count, #count"/>
              <EffectsLayerContentRaiserTarget target="Header" contentToRaise="#purse"/>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        purse = screen.Find("purse")!;
        Frames(1);
    }

    static EffectsLayerContentRaiserController Controller => EffectsLayerContentRaiserController.Controller!;

    bool IsRaised => purse.Parent == canvas.Layers.Effects.RaisedObjects;

    [Fact]
    public void What_an_effect_speaks_of_is_lifted_where_it_is_until_nobody_wants_it_there()
    {
        var (area, label) = (purse.Rectangle!.WorldArea, purse.Below<Label>()!);
        Controller.RaiseTarget("Purse");
        Controller.RaiseTarget("Purse");
        Controller.RaiseTarget("Header");
        Controller.RaiseTarget("Nowhere");
        Assert.Equal((true, area, Color.White), (IsRaised, purse.Rectangle.WorldArea, label.Color));
        Controller.UnraiseTarget("Purse");
        Assert.Equal((true, Color.Parse("#123456")), (IsRaised, label.Color));
        Controller.UnraiseAll();
        Assert.Equal((false, 1, area), (IsRaised, purse.SiblingIndex, purse.Rectangle.WorldArea));
    }

    [Fact]
    public void What_was_lifted_stays_over_its_place_when_the_window_changes()
    {
        Controller.RaiseTarget("Purse");
        canvas.Layers.Canvas.OwnSize = (1600, 1000);
        Frames(30);
        var (isRaised, area) = (IsRaised, purse.Rectangle!.WorldArea);
        Controller.UnraiseAll();
        Frames(1);
        Assert.True(isRaised);
        Assert.InRange((area.Center - purse.Rectangle.WorldArea.Center).Length(), 0, 0.1f);
        Assert.Equal(area.Width, purse.Rectangle.WorldArea.Width, 0.1f);
    }

    [Fact]
    public void Over_a_popup_it_hangs_in_the_middle_of_a_wide_window_and_goes_home_when_that_closes()
    {
        var raiser = purse.Get<ContentRaiser>()!;
        raiser.RaiseOverPopup(this, true);
        Frames(60);
        Assert.Equal(0, FromHome, 0.1f);
        foreach (var size in new[] { (900, 1100), (1600, 900) })
        {
            canvas.Layers.Canvas.OwnSize = size;
            Frames(30);
            Assert.Equal(canvas.Layers.Rectangle.WorldArea.Center.X, purse.Below<Label>()!.Rectangle.WorldArea.Center.X, 0.1f);
        }

        // Coins are still flying to the purse, so it stays raised.
        Controller.RaiseTarget("Purse");
        raiser.RaiseOverPopup(this, false);
        Frames(60);
        Assert.Equal((true, 0), (IsRaised, MathF.Round(FromHome)));
        raiser.RaiseOverPopup(this, true);
        Frames(5);
        Controller.UnraiseAll();
        raiser.RaiseOverPopup(this, false);
        Frames(60);
        Assert.Equal((false, 0), (IsRaised, MathF.Round(FromHome)));
    }

    /// How far the purse has moved away from its usual place, 20 and 40 units from the corner of its screen. In pixels.
    float FromHome => (purse.Rectangle!.WorldArea.Position + purse.Rectangle.WorldArea.Size
        - screen.Rectangle!.WorldArea.Position - screen.Rectangle.WorldArea.Size).Length() - Home;

    float Home => canvas.Layers.Canvas.Scale * new System.Numerics.Vector2(20, 40).Length();

    [Fact]
    public void What_was_lifted_goes_with_its_screen()
    {
        Controller.RaiseTarget("Purse");
        screen.Destroy();
        Frames(1);
        Assert.False(Controller.TargetExists("Purse"));
        Controller.UnraiseAll();
        Assert.False(purse.Exists());
    }

    [Fact]
    public void What_was_lifted_for_a_popup_doesnt_stay_over_the_next_screen()
    {
        purse.Get<ContentRaiser>()!.Raise(this, true);
        screen.ActiveSelf = false;
        EventManager.Invoke(EngineEvent.OnScreenChanged);
        Assert.False(IsRaised);
    }

    [Fact]
    public void A_banner_hands_over_to_the_title_on_the_profile()
    {
        screen.Find("purse")!.Add<UITarget>().SetTarget("ProfileUserTitle");
        screen.Below<EffectsLayerContentRaiserTarget>()!.Target = "ProfileUserTitle";
        screen.Below<EffectsLayerContentRaiserTarget>()!.RegisterTarget();
        var banner = Templates.Parse("""
            <FlyUpBannerAnimation>
              <Image field="bannerCanvasGroup"><With><CanvasGroup/></With></Image>
              <ResultsShineAnimation field="shineAnimation">
                <Image field="shine"/><Object field="shineStartPosition"/><Object field="shineEndPosition" position="90 0"/>
              </ResultsShineAnimation>
            </FlyUpBannerAnimation>
            """)!.Copy(canvas.Layers.Effects.Object).Get<FlyUpBannerAnimation>()!;
        banner.Clear();
        banner.AppearSequence();
        Frames(60);
        Assert.Equal(1.7f, banner.Object.Below<CanvasGroup>()!.Object.LocalScale.X);
        banner.DisappearSequence();
        Frames(60);
        Assert.True(IsRaised);
        Frames(130);
        Assert.Equal((false, 0), (IsRaised, banner.Object.Below<CanvasGroup>()!.Alpha));
    }
}
