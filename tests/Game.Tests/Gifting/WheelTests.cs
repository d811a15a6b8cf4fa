using Hollyrest;
using Stage;
using Tollmere.Econ;

public class WheelTests : GameTest
{
    [Fact]
    public void A_wheel_left_while_a_prize_comes_is_whole_the_next_time()
    {
        Samples.FillAllManagers();
        object? wheel = Samples.For(nameof(GiftingWheelScreen))[0].Data;
        canvas.Transition<GiftingWheelScreen>(wheel);
        Frames(120);
        var screen = canvas.TopScreen!;
        screen.Get<WheelScreenAnimation>()!.Reveal(new(Table.Currency, Currency.Coins, 1000), isHero: false, screen.Rectangle!, static () => { });
        Frames(30);
        EventManager.Invoke(InputEvent.OnBackPressed);
        canvas.Transition<GiftingWheelScreen>(wheel);
        Assert.Same(screen, canvas.TopScreen);
        Assert.Equal(
            10, screen.AllBelow<WheelPrize>().Count(static prize => prize is { Object.IsActive: true, LabelFormat: WheelPrize.PrizeLabelFormat.Petal }));
        Assert.DoesNotContain(
            screen.AllBelow<WheelPrize>(), static prize => prize is { Object.IsActive: true, LabelFormat: WheelPrize.PrizeLabelFormat.Prize });
    }
}
