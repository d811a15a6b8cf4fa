using Aldervane.Core;

public class CoreApiTests : SdkTest
{
    [Fact]
    public void A_link_waits_until_the_game_can_follow_it()
    {
        CorrowinSdk.Start();
        var followed = new List<string>();
        var core = CorePackage.CoreApi!;
        core.NotifyDeeplink("hollyrest://hollyrestapp/StoreScreen");
        core.NotifyDeeplink("no link");
        core.NotifyDeeplink("hollyrest://hollyrestapp/VoteScreen?target=1");
        core.OnDeepLinkRequested += link => followed.Add(link.PathAndQuery);
        core.SetReadyForDeepLinks();
        core.SetReadyForDeepLinks();
        core.NotifyDeeplink("hollyrest://hollyrestapp/NurseryScreen");
        Assert.Equal(["/StoreScreen", "/VoteScreen?target=1", "/NurseryScreen"], followed);
    }
}
