using Hollyrest;
using Stage;

public class TeamPopupTests : GameTest
{
    [Fact]
    public void Tokens_take_the_number_and_the_bar_along_and_chain()
    {
        Engine.Add<CoopManager>();
        var popup = canvas.OpenPopup<CoopTeamProgressPopup>(SomeTeam.Make("bar", mine: 3, theirs: 4))!;
        Frames(60);
        var track = popup.Get<Coop2RewardTrackAnimation>()!;
        track.CurrentMyCurrency = 20;
        _ = track.PlayYourProgress(5);
        Frames(10);
        _ = track.PlayYourProgress(5);
        Assert.Equal((17, 10, true), (track.CurrentMyProgress, track.CurrentMyCurrency, track.IsAnimating));
        Frames(240);
        Assert.False(track.IsAnimating);
        Assert.Contains(popup.AllBelow<Label>(), static label => label.Text == "17");
        Assert.Empty(popup.AllBelow<FlyUpCurrency>());
    }
}
