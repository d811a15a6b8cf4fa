using System.Text;
using System.Text.Json;
using Aldervane.Analytics;
using Aldervane.Analytics.Api.Models.Events;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.Services.Funnel;
using Aldervane.Core;
using Aldervane.RuleEngine;
using MessagePack;

/// Tests which analytics events reach the publisher's server, and when.
public class AnalyticsTests : ServiceTest
{
    readonly List<JsonElement> batches = [];
    readonly List<int> sizes = [];
    int status = 200;
    string? indigestible;
    bool isAnswerLost;
    string? config;

    /// All events that have arrived. An event can refer to an earlier one and contain only the differences.
    IEnumerable<(string Name, long Time, Dictionary<string, JsonElement> Parameters)> Events =>
        from batch in batches
        from one in batch[4].EnumerateArray()
        let first = one[3].ValueKind == JsonValueKind.Null ? batch[4][one[4].GetInt32()] : one
        let parameters = first[5].EnumerateObject().Concat(one[5].EnumerateObject()).GroupBy(static pair => pair.Name)
        select (first[3].GetString()!, one[0].GetInt64(), parameters.ToDictionary(static pair => pair.Key, static pair => pair.Last().Value));

    IEnumerable<string> Arrived => Events.Select(static one => one.Name).Where(static name => name.StartsWith("game."));

    static List<string> StoredBatches => [.. Directory.EnumerateFiles(Folders.Data, "*.batch", SearchOption.AllDirectories).Order()];

    static string BatchOf(string name) => StoredBatches.Single(file => File.ReadAllText(file).Contains(name));

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (request.Path.Contains("aldervane_sdk_config")) return config is null ? new(404) : new(200, config);
        if (request.Path == "/register" && status != 503) return Packed(true, null, "token", "new");
        if (request.Path != "/event" || status != 200) return new(request.Path == "/event" ? status : 404);
        if (indigestible is not null && Encoding.UTF8.GetString(request.Body).Contains(indigestible)) return new(500);
        sizes.Add(request.Body.Length);
        batches.Add(JsonElement.Parse(MessagePackSerializer.ConvertToJson(request.Body)));
        return Packed(true, null) with { IsLost = isAnswerLost };
    }

    static FaultyServer.Reply Packed(params object?[] fields) => new(200, MessagePackSerializer.Serialize(fields));

    static void Track(string name, params (string, object?)[] parameters) =>
        AnalyticsPackage.AnalyticsEventApi!.TrackCustomEvent(name, parameters.ToDictionary(), EventPriority.High);

    [Fact]
    public void The_collector_knows_who_did_what_where()
    {
        CorrowinSdk.Start();
        Track("game.unspeakable", ("list", new List<int>()));
        Assert.Contains("game.unspeakable: Parameter type not supported", Assert.Single(TakeErrors()));
        Track("game.planted", ("Flower", "rose"), ("pots", 3L), ("mood", DayOfWeek.Sunday), ("at", DateTime.UnixEpoch), ("share", 0.5), ("gift", null));
        Track("game.planted", ("Flower", "rose"), ("pots", 4L), ("mood", DayOfWeek.Sunday), ("at", DateTime.UnixEpoch), ("share", 0.5), ("gift", null));
        CorePackage.CoreApi!.SetProfileUserId("320");
        Pass(5);

        var batch = batches.Single(static batch => batch.GetRawText().Contains("game.planted"));
        Assert.Equal(("token", "client", "320"), (batch[0].GetString(), batch[5].GetString(), batch[6].GetProperty("tenant").GetString()));
        var planted = batch[4].EnumerateArray().ToList();
        int first = planted.FindIndex(static one => one[3].GetString() == "game.planted");
        Assert.Equal("""{"flower":"rose","pots":3,"mood":"Sunday","at":0,"share":0.5,"gift":null}""", planted[first][5].GetRawText());
        Assert.Equal($$"""null,{{first}},{"pots":4}]""", planted[first + 1].GetRawText()[^$$"""null,{{first}},{"pots":4}]""".Length..]);
    }

    [Theory]
    [InlineData("a", "Web.ClientGeneratedKey=a", "ClientGeneratedKey=b")]
    [InlineData("c", "ClientGeneratedId=c")]
    [InlineData(null)]
    public void An_installation_keeps_the_id_that_it_once_got(string? known, params string[] kept)
    {
        const string Keys = "Aldervane.Analytics.", Key = Keys + "ClientGeneratedKey";
        foreach (string one in kept) Preferences.Set(Keys + one.Split('=')[0], one.Split('=')[1]);
        CorrowinSdk.Start();
        string id = Preferences.Get(Key);
        Assert.Equal(known ?? $"{Guid.ParseExact(id, "N"):N}", id);
        Pass(5);
        Assert.Equal(id, batches[0][6].GetProperty("install").GetString());
    }

    [Fact]
    public void Nothing_is_lost_while_the_collector_cannot_be_reached()
    {
        status = 503;
        CorrowinSdk.Start();
        Track("game.offline");
        Pass(300);
        CorrowinSdk.End();
        Assert.Empty(batches);

        CorrowinSdk.Start();
        Track("game.later");
        Pass(30);
        status = 200;
        Pass(150);
        Assert.Equal(["game.offline", "game.later"], Arrived);
        CorrowinSdk.Start();
        Pass(150);
        Assert.Equal(2, Arrived.Count());
    }

    [Fact]
    public void What_has_waited_for_the_network_is_told_as_soon_as_it_is_back()
    {
        CorrowinSdk.Start();
        Pass(5);
        Machine.NetworkOverride = Reachability.None;
        Pass(15);
        Track("game.offline");
        Machine.NetworkOverride = Reachability.Local;
        var worker = (BackgroundWork)AldervaneServiceFactory.GetService<IBackgroundWork>();
        for (int i = 0; i < 110; i++)
        {
            Frames(1, 0.1);
            // Waits for pending writes, which most disks finish before the next frame.
            SpinWait.SpinUntil(() => !worker.HasWorkRemaining);
        }
        Pass(5);
        Assert.Equal(["game.offline"], Arrived);
    }

    [Fact]
    public void A_batch_that_is_refused_is_given_up_and_holds_up_no_other()
    {
        CorrowinSdk.Start();
        Pass(5);
        status = 400;
        Track("game.refused");
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        int asked = Requests("event").Count;
        status = 200;
        Track("game.taken");
        bool isAllSent = false;
        AnalyticsPackage.AnalyticsApi.Flush(() => isAllSent = true);
        Pass(5);
        Assert.Equal(["game.taken"], Arrived);
        Assert.Equal((asked + 1, true), (Requests("event").Count, isAllSent));
        Assert.Empty(StoredBatches);
    }

    [Fact]
    public void A_batch_that_the_collector_cannot_take_holds_up_no_other()
    {
        indigestible = "game.worm";
        CorrowinSdk.Start();
        Pass(5);
        foreach (string name in (string[])["game.worm", "game.rose"])
        {
            Track(name);
            AnalyticsPackage.AnalyticsApi!.Flush(() => Assert.Fail("Not everything has arrived."));
            Pass(30);
        }
        Track("game.tulip");
        Pass(150);
        Assert.Equal(["game.rose", "game.tulip"], Arrived);
        Assert.Contains("game.worm", File.ReadAllText(Assert.Single(StoredBatches)));
        indigestible = null;
        Pass(150);
        Assert.Equal("game.worm", Arrived.Last());
    }

    [Fact]
    public void What_is_told_later_says_when_it_was()
    {
        CorrowinSdk.Start();
        Track("game.planted", ("Time_Override", new DateTime(2020, 1, 2, 0, 0, 0, DateTimeKind.Utc).ToFileTimeUtc()), ("pots", 3));
        Track("game.planted", ("time_override", -5L));
        Assert.Contains("game.planted", Assert.Single(TakeErrors()));
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        var planted = Assert.Single(Events, static one => one.Name == "game.planted");
        Assert.Equal((1577923200000, "pots"), (planted.Time, Assert.Single(planted.Parameters.Keys)));
    }

    [Fact]
    public void Damaged_batches_are_given_up_and_the_others_sent_in_their_order()
    {
        status = 503;
        CorrowinSdk.Start();
        for (int i = 0; i < 12; i++)
        {
            Track($"game.{i}");
            AnalyticsPackage.AnalyticsApi!.Flush();
            Pass(1);
        }
        CorrowinSdk.End();
        File.WriteAllBytes(BatchOf("game.3"), []);
        File.WriteAllText(BatchOf("game.5"), "the disk has lost its mind");
        status = 200;
        CorrowinSdk.Start();
        Pass(60);
        Assert.Equal(["game.0", "game.1", "game.2", "game.4", "game.6", "game.7", "game.8", "game.9", "game.10", "game.11"], Arrived);
        Assert.Empty(StoredBatches);
    }

    [Fact]
    public void A_day_without_the_collector_fits_on_the_device()
    {
        CorrowinSdk.Start();
        Pass(30);
        status = 503;
        Pass(86400, frame: 5);
        Track("game.planted");
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        Assert.InRange(StoredBatches.Count, 100, 299);
        status = 200;
        Pass(300);
        Assert.Equal(["game.planted"], Arrived);
        Assert.InRange(Events.Count(static one => one.Name == "sys.heartbeat"), 5700, 5900);
        Assert.Empty(StoredBatches);
    }

    [Fact]
    public void A_full_disk_costs_no_event()
    {
        CorrowinSdk.Start();
        Pass(5);
        status = 503;
        Track("game.stored");
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(30);
        string folder = Path.GetDirectoryName(StoredBatches[0])!, aside = folder + " aside", linked = folder + " linked";
        Directory.Move(folder, aside);
        // A dangling symbolic link makes every write fail.
        Directory.CreateSymbolicLink(folder, linked);
        for (int i = 0; i < 3; i++)
        {
            if (i == 2) Directory.Move(aside, linked);
            Track($"game.{i}");
            AnalyticsPackage.AnalyticsApi.Flush();
            Pass(30);
        }
        CorrowinSdk.Start();
        status = 200;
        Pass(30);
        Assert.Equal(["game.stored", "game.0", "game.1", "game.2"], Arrived);
    }

    [Fact]
    public void A_batch_whose_answer_is_lost_comes_again_as_the_same()
    {
        CorrowinSdk.Start();
        Pass(5);
        isAnswerLost = true;
        Track("game.planted");
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(2);
        CorrowinSdk.End();
        isAnswerLost = false;
        CorrowinSdk.Start();
        Pass(30);
        var sent = batches.Where(static batch => batch.GetRawText().Contains("game.planted"));
        var same = sent.Select(static batch => (batch[1].GetString(), batch[2].GetInt32())).ToList();
        Assert.InRange(same.Count, 2, 20);
        Assert.Single(same.Distinct());
    }

    [Fact]
    public void A_clock_that_jumps_back_neither_stops_nor_repeats_anything()
    {
        CorrowinSdk.Start();
        Pass(60);
        Loop.SetPaused(true);
        Loop.UtcNow -= TimeSpan.FromDays(3);
        Loop.SetPaused(false);
        Pass(300);
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        Assert.InRange(Events.Count(static one => one.Name == "sys.heartbeat"), 24, 27);
    }

    [Fact]
    public void Batches_stay_small_whatever_is_said()
    {
        CorrowinSdk.Start();
        for (int i = 0; i < 31; i++) Track("game.letter", ("text", new string((char)('a' + i % 26), 9000)));
        Track("game.novel", ("text", new string('x', 200_000)));
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        Assert.Equal(31, Arrived.Count());
        Assert.All(sizes, static size => Assert.InRange(size, 1, 102_500));
        Assert.Contains("game.novel removed", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_short_absence_counts_as_time_in_the_game()
    {
        config = """{"heartbeat":{"interval":10,"samplingPercentage":100}}""";
        CorrowinSdk.Start();
        Pass(25);
        Loop.SetPaused(true);
        Pass(35);
        Loop.SetPaused(false);
        Pass(1);
        Loop.SetPaused(true);
        Pass(100);
        Loop.SetPaused(false);
        Pass(130);
        var beats = Events.Where(static one => one.Name == "sys.heartbeat").Select(static one => one.Time).Order().ToList();
        Assert.Equal("0 10 20 25 35 45 60 161", string.Join(' ', beats.Select(beat => $"{(beat - beats[0]) / 1000.0:0}").Take(8)));
    }

    [Fact]
    public void The_publisher_learns_how_long_players_wait_and_how_smoothly_the_game_runs()
    {
        CorrowinSdk.Start();
        var performance = AnalyticsPackage.AnalyticsPerformanceApi!;
        performance.StartInstallTimer();
        performance.StartStartupTimer();
        Pass(5);
        Loop.SetPaused(true);
        Pass(30);
        Loop.SetPaused(false);
        Pass(2);
        performance.StopStartupTimer();
        performance.StopInstallTimer();
        // The time of the installation is only reported once.
        performance.StartInstallTimer();
        performance.StopInstallTimer();
        Pass(200);
        Assert.Equal(["START 0 True", "END 7 True"], Events.Where(static one => one.Name == "sys.startup_timing").Select(static one =>
            $"{one.Parameters["phase_completed"]} {one.Parameters["total_time"].GetDouble():0} {one.Parameters["first_open"].GetBoolean()}"));
        Assert.Equal(7, Assert.Single(Events, static one => one.Name == "sys.install_time").Parameters["duration"].GetDouble(), 0.5);
        var frames = Events.First(static one => one.Name == "sys.framerate").Parameters;
        Assert.Equal((10, 1), (Math.Round(frames["fps_average"].GetDouble()), frames["fps_droprate"].GetDouble()));
    }

    [Fact]
    public void Screens_are_counted_and_missing_words_left_out()
    {
        CorrowinSdk.Start();
        for (int i = 0; i < 2; i++)
            AnalyticsPackage.AnalyticsEventApi!.TrackUI("1", "VoteScreen", UIScreenType.Popup, null, null, UIInteractionType.Tap, "vote");
        CorrowinSdk.End();
        CorrowinSdk.Start();
        Pass(5);
        string told = string.Concat(batches);
        Assert.Contains(
            """{"screen_id":"1","screen_name":"VoteScreen","screen_type":"pop-up","screen_category":null,"screen_subcategory":null,"index":1"""
            + ""","interaction_type":"tap","interaction_object":"vote"}""", told);
        Assert.Contains("""{"index":2}""", told);
    }

    [Fact]
    public void Others_can_react_to_what_happens()
    {
        CorrowinSdk.Start();
        var heard = new List<string>();
        AnalyticsPackage.EventPipelineProcessorApi!.RegisterEventProcessor(2, static _ => throw new InvalidOperationException("I won't"));
        AnalyticsPackage.EventPipelineProcessorApi.RegisterEventProcessor(1, told => heard.Add(told.Name));
        RuleEnginePackage.PredicateApi!.RunOnMatch(
            "Event:game_planted AND Event:game_planted.pots.count > 3", static _ => Assert.Fail("There is no such key."));
        RuleEnginePackage.PredicateApi.RunOnMatch(
            "Event:game_planted AND Event:game_planted.pots_used > 3", told => heard.Add($"many {told.Parameters["flower"]}"));
        Track("Game.Planted", ("Flower", "rose"), ("pots.used", 3));
        Track("Game.Planted", ("Flower", "tulip"), ("pots.used", 4));
        AnalyticsPackage.AnalyticsEventApi!.TrackDeviceProperty("game_planted", 5);
        Pass(3);
        Assert.Equal(["game_planted", "game_planted", "many tulip"], heard.Where(static one => !one.StartsWith("sys")));
        Assert.All(TakeErrors(), static line => Assert.Contains("I won't", line));
    }

    [Fact]
    public void Nobody_in_the_game_hears_of_it_where_that_is_switched_off()
    {
        Connect(null, ("AnalyticsConfig", "<AnalyticsConfig/>"));
        CorrowinSdk.Start();
        AnalyticsPackage.EventPipelineProcessorApi!.RegisterEventProcessor(1, static told => Assert.Fail(told.Name));
        Track("Game.Planted", ("Flower", "rose"));
        Pass(3);
    }

    [Fact]
    public void The_publisher_hears_only_what_he_wants_and_what_he_must()
    {
        config = """{"analytics_config":{"filtering_events_to_track":"[game.planted, sys.ui]"}}""";
        CorrowinSdk.Start();
        Pass(5);
        foreach (string name in (string[])["game.planted", "game.plant", "sys.payment", "game.watered"]) Track(name);
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        var names = Events.Select(static one => one.Name);
        Assert.Equal(["game.planted", "sys.payment"], names.Where(static name => name.StartsWith("game.") || name == "sys.payment"));
    }

    [Fact]
    public void Screens_on_a_way_are_its_steps_and_the_first_start_is_a_cold_one()
    {
        Product.Arguments = ["game", "--tracking_payload", "letter"];
        CorrowinSdk.Start();
        var way = new Way();
        AnalyticsPackage.FunnelTrackingApi!.CurrentFunnel = way;
        foreach (string? flow in (string?[])["first garden", "store", null, "first garden"])
            AnalyticsPackage.AnalyticsEventApi!.TrackUI("1", "VoteScreen", UIScreenType.Screen, null, null, UIInteractionType.Load, null, flowName: flow);
        Assert.Equal(2, way.Order);
        for (int i = 0; i < 2; i++) AnalyticsPackage.AnalyticsEventApi!.TrackAppOpen(null);
        AnalyticsPackage.AnalyticsApi!.Flush();
        Pass(5);
        var opened = Events.Where(static one => one.Name == "sys.app_open").Select(static one => one.Parameters);
        Assert.Equal(["False letter", "True letter"], opened.Select(static told => $"{told["is_warm_start"]} {told["user_landing_id"]}"));
    }

    sealed class Way : IFunnel
    {
        public int Order { get; private set; }
        public string FlowName => "first garden";
        public void IncrementOrder() => Order++;
    }
}
