using Hollyrest;
using Kinloft.Common.PlayerXp;
using Tollmere.Ads;

public class VideoOfferTests : GameTest
{
    [Theory]
    [InlineData(true, 0, 5, true)]
    [InlineData(true, 1, 5, false)]
    [InlineData(true, 0, 6, false)]
    [InlineData(false, 0, 5, false)]
    public void The_first_video_of_a_day_is_announced_to_whom_it_pays_more(bool firstWatch, int watched, int level, bool expected)
    {
        Engine.Add<UserManager>().UserData.Profile = new ProfileData { PlayerXpState = new PlayerXpDto { Level = 5 } };
        var group = Stage.Templates.Create("StoreAdsGroup", canvas.Layers.Screens.Object)!.Get<StoreAdsGroup>()!;
        group.SetData(new StoreItemData { Id = "Video", VideoData = new VideoData { FirstWatch = firstWatch, WatchCount = watched, FirstDailyMinLevel = level } });
        Frames(1);
        var shown = group.Object.AllBelow<Stage.Label>().Select(static label => label.Text).ToList();
        Assert.Equal(expected, shown.Contains(StringConstants.Ads.FirstWatchAVideoTitle));
        Assert.Equal(!expected, shown.Contains(StringConstants.Ads.WatchAVideo));
    }
}
