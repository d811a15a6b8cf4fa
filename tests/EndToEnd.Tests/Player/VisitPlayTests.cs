using Hollyrest;
using Stage;
using Tollmere.Ads;

public class VisitPlayTests : PlayingTest
{
    [Fact]
    public void A_neighbour_opens_his_gate_and_everything_stands_there()
    {
        UntilConnected();
        var preparing = GardenVisitAd.Prepare();
        Until(() => preparing.IsCompleted);
        var visit = Assert.IsType<GardenVisitAd>(Complete(preparing));
        var entering = visit.Enter();
        Until(() => entering.IsCompleted);
        var garden = Complete(entering)!;
        Assert.True(garden.Scene.AllSpawnersFilled());
        garden.Destroy();

        var end = visit.Show("store_rewarded", isRewarded: true);
        Until(() => end.IsCompleted);
        Assert.True(Complete(end));
        Until(static () => !Scene.All<SceneData>().Any());
    }
}
