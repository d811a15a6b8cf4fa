using Hollyrest;
using Stage;

public class TeamPopupTests : GameTest
{
    [Fact]
    public void Tokens_take_the_number_and_the_bar_along_and_chain()
    {
        Engine.Add<CoopManager>();
        var popup = canvas.OpenPopup<CoopTeamProgressPopup>(SampleTeam.Make("bar", mine: 3, theirs: 4))!;
        Frames(60);
        var track = popup.Get<Coop2RewardTrackAnimation>()!;
        track.CurrentMyCurrency = 20;
        _ = track.PlayYourProgress(5);
        Frames(10);
        _ = track.PlayYourProgress(5);
        Assert.Equal((17, 10, true), (track.CurrentMyProgress, track.CurrentMyCurrency, track.IsAnimating));
        Frames(240);
        Assert.False(track.IsAnimating);
        Assert.Contains(popup.AllBelow<Label>(), static label => label.Text.EndsWith(" 17"));
        Assert.Empty(popup.AllBelow<FlyUpCurrency>());
    }

    [Theory]
    [InlineData(19)]
    [InlineData(20)]
    [InlineData(21)]
    public void The_number_rides_on_the_bars_tip_and_covers_no_reward(int tokens)
    {
        Engine.Add<CoopManager>();
        var popup = canvas.OpenPopup<CoopTeamProgressPopup>(SampleTeam.Make("riding", mine: 14, theirs: 5))!;
        Frames(60);
        _ = popup.Get<Coop2RewardTrackAnimation>()!.PlayYourProgress(tokens - 19);
        Frames(240);
        var number = popup.Find("count")!;
        Assert.EndsWith($" {tokens}", number.Get<Label>()!.Text);
        Assert.True(number.IsActive);
        var area = number.Parent!.Rectangle!.WorldArea;
        Assert.Equal(popup.Find("fill")!.Rectangle!.WorldArea.XMax, area.Center.X, 1f);
        Assert.All(popup.AllBelow<RewardTrackStep>().Select(static step => step.RewardRoot.WorldArea), reward =>
            Assert.True(area.XMax <= reward.XMin || area.XMin >= reward.XMax || area.YMax <= reward.YMin + 1, $"{area} lies over {reward}"));
    }

    [Fact]
    public void Nothing_is_left_to_add_to_a_finished_team()
    {
        Engine.Add<CoopManager>();
        var popup = canvas.OpenPopup<CoopTeamProgressPopup>(SampleTeam.Make("grown", mine: 60, theirs: 50, taken: 2))!;
        Frames(60);
        float height = popup.Rectangle!.Height;
        Assert.True(IsShown<RewardTrackLayout>());
        popup.Get<CoopTeamProgressPopup>()!.SetData(SampleTeam.Make("done", mine: 60, theirs: 50, taken: 3));
        Frames(60);
        Assert.False(IsShown<RewardTrackLayout>());
        Assert.DoesNotContain(popup.AllBelow<Button>(), static button => button.Object is { IsActive: true, Name: "addProgressButton" or "claimButton" });
        Assert.True(popup.Rectangle.Height < height);

        bool IsShown<T>() where T : Component => popup.AllBelow<T>().FirstOrDefault()?.Object.IsActive == true;
    }
}
