using Aldervane;
using Aldervane.Ads;
using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Hollyrest;
using Stage;
using Tollmere.Ads;

/// The house ad network, which takes the place of mobile networks, with the publisher's packages and the settings that ship with the game.
public class HouseNetworkTests : GameTest
{
    static readonly Placement store = new("store_rewarded", null);

    readonly List<string> told = [];
    readonly Queue<Scene> scenes = new([new("roses"), new("pond")]);

    public HouseNetworkTests() : base(("CommonConfig", """<CommonConfig apiKey="garden" services="http://127.0.0.1:1" nonMobileBundleId="game"/>"""))
    {
        INativeCode.Current = new HouseNetwork(() => Task.FromResult<IHouseAd?>(scenes.TryDequeue(out var next) ? next : null));
        // Without consent, no requests are sent to the publisher.
        Preferences.Set("Corrowin.PlayerProfile.GdprConsent", 0);
    }

    static IAdsApi Api => AdsPackage.AdsApi!;

    void Start()
    {
        CorrowinSdk.Start();
        Api.Callbacks.OnRewardedWillShow = (network, name) => told.Add($"{network} {name}");
        Api.Callbacks.OnRewardedReward = (currency, quantity) => told.Add($"earned {quantity} {currency}".Trim());
        Api.Callbacks.OnRewardedFinished = () => told.Add("finished");
        Api.Callbacks.OnRewardedShowFailed = reason => told.Add(reason);
        Api.Callbacks.OnInterstitialFinished = () => told.Add("interstitial finished");
        Api.Init(false);
        Frames(10);
    }

    [Fact]
    public void Whoever_stays_to_the_end_is_paid_once()
    {
        Start();
        Assert.True(Api.IsRewardedAvailable(store));
        Assert.Equal(Machine.Country.TwoLetterISORegionName, AldervaneServiceFactory.GetService<AdsAdapterRepository>().MainProviderManager!.GetCountry());
        Api.ShowRewarded(store);
        Frames(3);
        Assert.Equal(("store_rewarded", true), Scene.Shown!.For);
        Assert.Equal([$"hedgerow {Scene.Shown.Name}"], told);
        Scene.Shown.End.SetResult(true);
        Frames(3);
        Assert.Equal(["earned 0", "finished"], told.Skip(1));
    }

    [Fact]
    public void Whoever_leaves_early_may_come_again()
    {
        scenes.Enqueue(new("third"));
        Start();
        Api.ShowRewarded(store);
        Frames(3);
        Scene.Shown!.End.SetResult(false);
        Frames(5);
        Assert.Equal(["finished"], told.Skip(1));
        Assert.True(Api.IsRewardedAvailable(store));
    }

    [Fact]
    public void One_that_breaks_in_the_middle_gives_the_game_back()
    {
        Start();
        Api.LoadInterstitial();
        Frames(5);
        Api.ShowInterstitial(new("challenge_interstitial", null));
        Frames(3);
        Assert.Equal(("challenge_interstitial", false), Scene.Shown!.For);
        Scene.Shown.End.SetException(new IOException("the gate is stuck"));
        Frames(3);
        Assert.Equal(["interstitial finished"], told);
        Assert.Contains("the gate is stuck", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Without_anything_to_see_there_is_no_offer()
    {
        scenes.Clear();
        Start();
        Assert.True(Api.IsInitialized());
        Assert.False(Api.IsRewardedAvailable(store));
        Assert.False(Api.IsOfferWallAvailable(store));
    }

    /// An ad is prepared in the language of the game, which may have changed with the restart.
    [Fact]
    public void One_that_the_game_before_a_restart_has_asked_for_isnt_shown()
    {
        var late = new TaskCompletionSource<IHouseAd?>();
        INativeCode.Current = new HouseNetwork(() => late.Task);
        Start();
        Engine.Add<AdsManager>();
        late.SetResult(new Scene("old"));
        Frames(3);
        Assert.False(Api.IsRewardedAvailable(store));
    }

    public override void Dispose()
    {
        Scene.Shown = null;
        CorrowinSdk.End();
        base.Dispose();
    }

    sealed class Scene(string name) : IHouseAd
    {
        public static Scene? Shown { get; set; }

        public string Name => name;
        public double Price => 2;
        public (string, bool) For { get; private set; }
        public TaskCompletionSource<bool> End { get; } = new();

        public Task<bool> Show(string placement, bool isRewarded)
        {
            (Shown, For) = (this, (placement, isRewarded));
            return End.Task;
        }
    }
}
