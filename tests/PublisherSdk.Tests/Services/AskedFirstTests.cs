using System.Text;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Aldervane.Core;
using Aldervane.RemoteConfig;
using MessagePack;

/// Tests that nothing is sent to the publisher before the player has consented. The game's own server needs no consent.
public class AskedFirstTests : ServiceTest
{
    readonly List<string> told = [];
    int fetched;
    double delay;

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (request.Path.Contains("aldervane_sdk_config")) return new(200, """{"analytics_config":{"max_batches_stored":7}}""") { Delay = delay };
        if (request.Path == "/register") return new(200, MessagePackSerializer.Serialize<object?[]>([true, null, "token", null]));
        if (request.Path != "/event")
        {
            told.Add($"{request.Path} {Encoding.UTF8.GetString(request.Body)}");
            return new(200, """[{"key":"reward","value":"3","configType":"Ads"}]""") { Delay = delay };
        }
        told.Add(MessagePackSerializer.ConvertToJson(request.Body, cancellationToken: TestContext.Current.CancellationToken));
        return new(200, MessagePackSerializer.Serialize<object?[]>([true, null]));
    }

    void Start()
    {
        CorrowinSdk.Start();
        RemoteConfigPackage.DynamicRemoteConfigApi!.RegisterConfigType("Ads", 0);
        RemoteConfigPackage.DynamicRemoteConfigApi.OnFetchCompleted += () => fetched++;
        RemoteConfigPackage.DynamicRemoteConfigApi.Fetch();
    }

    void Play(string name)
    {
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        AnalyticsPackage.AnalyticsEventApi!.TrackCustomEvent(name, null, EventPriority.High);
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(300);
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        Pass(30);
    }

    [Fact]
    public void Requests_wait_for_a_yes_and_end_with_a_no()
    {
        Preferences.Remove(ConsentKey);
        Start();
        Play("game.unasked");
        Start();
        Play("game.still_unasked");
        Assert.Empty(Requests());

        CorePackage.ConsentApi!.SetGdprGranted(true);
        Pass(150);
        Assert.Contains(told, static batch => batch.Contains("game.unasked"));
        Assert.Contains(told, static batch => batch.Contains("game.still_unasked"));
        Assert.Single(Requests("sdk_config"));

        CorePackage.ConsentApi.SetGdprGranted(false);
        Pass(10);
        int asked = Requests().Count;
        Play("game.private");
        fetched = 0;
        Start();
        Play("game.private");
        Assert.Equal(asked, Requests().Count);
        Assert.Empty(Directory.EnumerateFiles(Folders.Data, "*.batch", SearchOption.AllDirectories));
        string settings = Directory.EnumerateFiles(Folders.Data, "aldervane_sdk_config.json", SearchOption.AllDirectories).Single();
        Assert.DoesNotContain("max_batches_stored", File.ReadAllText(settings));
        // Code that waits for remote settings goes on with those that ship with the game.
        Assert.NotEqual(0, fetched);

        CorePackage.ConsentApi!.SetGdprGranted(true);
        Play("game.public");
        Assert.Contains(told, static batch => batch.Contains("game.public"));
        Assert.DoesNotContain(told, static batch => batch.Contains("game.private"));
    }

    [Fact]
    public void Settings_that_arrive_after_a_no_are_not_kept()
    {
        delay = 2;
        Start();
        Pass(1);
        Assert.Single(Requests("sdk_config"));
        Assert.Single(Requests("/configuration"));
        CorePackage.ConsentApi!.SetGdprGranted(false);
        Pass(5);
        Assert.Empty(RemoteConfigPackage.DynamicRemoteConfigApi!.GetConfigType("Ads").GetAllConfigProperties());
        Assert.DoesNotContain(Directory.EnumerateFiles(Folders.Data, "*.json", SearchOption.AllDirectories),
            static file => File.ReadAllText(file).Contains("max_batches_stored"));
    }

    [Fact]
    public void A_player_is_not_told_of_on_the_yes_of_another()
    {
        Preferences.Remove(ConsentKey);
        Start();
        Play("game.private");
        CorePackage.ConsentApi!.ResetGdprConsent();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("321");
        CorePackage.ConsentApi.SetGdprGranted(true);
        Pass(150);
        Assert.DoesNotContain(told, static batch => batch.Contains("game.private") || batch.Contains("\"320\"") || batch.Contains("/320/"));
        Assert.Contains(told, static request => request.Contains("/user/321/data_sharing_consent"));
        Assert.Contains(told, static batch => batch.Contains("sys.user_id") && batch.Contains("\"321\""));

        // Events that the player has agreed to are sent even after a change of player.
        AnalyticsPackage.AnalyticsEventApi!.TrackCustomEvent("game.public", null, EventPriority.High);
        CorePackage.ConsentApi.ResetGdprConsent();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("322");
        Pass(60);
        Assert.DoesNotContain(told, static batch => batch.Contains("\"322\""));
        CorePackage.ConsentApi.SetGdprGranted(true);
        Pass(150);
        Assert.Contains(told, static batch => batch.Contains("game.public"));

        foreach (string player in (string[])["323", "324"])
        {
            CorePackage.ConsentApi.ResetGdprConsent();
            AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged(player);
            Pass(150);
        }
        CorePackage.ConsentApi.SetGdprGranted(true);
        Pass(150);
        Assert.DoesNotContain(told, static batch => batch.Contains("\"323\""));
        Assert.Contains(told, static batch => batch.Contains("\"324\""));
        Assert.DoesNotContain(told, static batch => batch.Contains("revoked"));
    }

    [Fact]
    public void Where_nobody_is_asked_the_answer_on_sharing_data_counts()
    {
        Preferences.Remove(ConsentKey);
        Start();
        Play("game.before");
        Assert.Equal((0, 0), (Requests().Count, fetched));
        CorePackage.ConsentApi!.ShouldAskForGdprConsent = false;
        Pass(150);
        Assert.Contains(told, static batch => batch.Contains("game.before"));
        Assert.NotEqual(0, fetched);

        Start();
        Assert.True(CorePackage.ConsentApi.IsDataCollectionAllowed);
        CorePackage.ConsentApi.SetDataSharingGranted(false);
        Pass(10);
        int asked = Requests().Count;
        Play("game.private");
        Assert.Equal(asked, Requests().Count);

        // The next player's answer isn't known yet.
        CorePackage.ConsentApi.SetDataSharingGranted(true);
        CorePackage.ConsentApi.ResetGdprConsent();
        Assert.Null(CorePackage.ConsentApi.IsDataCollectionAllowed);
    }

    [Fact]
    public void The_games_own_server_is_nobody_else()
    {
        Preferences.Remove(ConsentKey);
        string own = new Uri(CommonConfig.GetConfig().Services!).ToString();
        Connect(null);
        CommonConfig.OwnServer = own.TrimEnd('/');
        Start();
        Pass(30);
        Assert.NotEmpty(Requests("/publisher/register"));
    }
}
