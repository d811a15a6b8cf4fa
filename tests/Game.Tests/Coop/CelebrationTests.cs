using Hollyrest;
using Stage;

public class CelebrationTests : GameTest
{
    [Theory]
    [InlineData(nameof(CoopLevelUpPopup), "level, reward, continue", false)]
    [InlineData(nameof(CoopLevelUpPopup), "level, reward, continue", true)]
    [InlineData(nameof(CoopGrandPrizeClaimPopup), "popup, words, prizes, claim", false)]
    [InlineData(nameof(CoopGrandPrizeClaimPopup), "popup, words, prizes, claim", true)]
    public void What_teams_have_grown_stands_above_the_dimmed_rest_until_all_is_told_or_somebody_taps(string name, string told, bool taps)
    {
        Samples.FillAllManagers();
        var popup = canvas.OpenPopup(name, name == nameof(CoopLevelUpPopup) ? SampleTeam.Make("won", mine: 60, theirs: 50, taken: 2) : null)!;
        var (grown, dusk) = (popup.Below<ContentRaiser>()!, EffectsLayerController.Controller!.Object.Below<EffectsLayerScreenDim>()!);
        var place = Finger.Middle(grown.Object);
        Frames(60);
        Assert.Equal((true, true), (grown.IsRaised, dusk.BlockInput));
        if (taps) Finger.Tap(new System.Numerics.Vector2(375, 300));
        Frames(taps ? 2 : 400);
        Assert.Equal((false, place, 1f), (grown.IsRaised, Finger.Middle(grown.Object), grown.Object.LocalScale.X));
        Assert.All(told.Split(", "), part => Assert.Equal((1f, 1f), (popup.Find(part)!.Get<CanvasGroup>()!.Alpha, popup.Find(part)!.LocalScale.X)));
        // Coins that are still flying to the purse keep the screen dimmed.
        Frames(400);
        Assert.False(dusk.BlockInput);
    }
}
