using Hollyrest;
using Stage;
using Tollmere.Ads;

public class GardenVisitAdTests : GameTest
{
    [Theory]
    [InlineData(true, 3, true, false)]
    [InlineData(true, 16, true, true)]
    [InlineData(false, 3, false, false)]
    [InlineData(false, 6, true, false)]
    public void A_visit_counts_at_its_end(bool isRewarded, float seconds, bool mayLeave, bool isSeen)
    {
        var visit = GardenVisitAdSamples.Visit("Bram", "Dry River", "“Sit.”");
        var end = visit.Show("store_rewarded", isRewarded);
        Frames((int)(seconds * 10), 0.1);
        canvas.TopPopup?.Get<Panel>()!.OnClosePressed();
        Frames(10, 0.1);
        Assert.Equal(mayLeave, end.IsCompleted);
        if (mayLeave) Assert.Equal(isSeen, Complete(end));
        Assert.Equal(mayLeave, canvas.TopPopup is null);
    }

    [Fact]
    public void The_players_own_garden_is_drawn_only_where_it_can_be_seen()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        Engine.Add<QualitySettingsManager>().SetQuality(5);
        Engine.Add<RenderManager>().Scene = new RenderManagerTests.Garden(camera);
        GardenVisitAdSamples.Visit("Bram", "Dry River", "“Sit.”").Show("store_rewarded", true);
        Assert.True(camera.Enabled);
        Frames(20, 0.1);
        Assert.False(camera.Enabled);
        canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Frames(1);
        Assert.True(camera.Enabled);
    }

    [Fact]
    public void It_ends_with_everything_else()
    {
        var end = GardenVisitAdSamples.Visit("Bram", "Dry River", "“Sit.”").Show("store_rewarded", true);
        Frames(10, 0.1);
        canvas.ClearPopupStack();
        Frames(10, 0.1);
        Assert.False(Complete(end));
    }
}
