using System.Text.Json;
using Aldervane.RemoteConfig;

public class RemoteConfigTests : ServiceTest
{
    string? document;
    int asked, loaded;
    Pots shown = new();

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (!request.Path.StartsWith("/v1//android/aldervane_sdk_config.json?time=")) return new(404);
        asked++;
        return document is null ? new(500) : new(200, document);
    }

    [Fact]
    public void Settings_from_afar_are_asked_for_when_they_are_no_longer_fresh_and_survive_everything()
    {
        Assert.Equal((5, 1), Start());
        document = """{"general":{"config_freshness":30},"garden":{"pots":12}}""";
        Assert.Equal((12, 2), Start());
        document = """{"garden":{"pots":"many"}}""";
        Assert.Equal((12, 2), Start());
        Loop.UtcNow += TimeSpan.FromMinutes(31);
        Assert.Equal((5, 3), Start());
        document = """{"garden":{"pots":7}}""";
        Loop.UtcNow -= TimeSpan.FromDays(1);
        Assert.Equal((7, 4), Start());
        document = "<html>";
        Loop.UtcNow += TimeSpan.FromDays(2);
        Assert.Equal((7, 5), Start());
        document = "";
        Loop.UtcNow += TimeSpan.FromDays(2);
        Assert.Equal((7, 6), Start());
        Assert.Equal((7, 7), Start());
        Assert.Equal(8, loaded);
    }

    [Fact]
    public void What_a_document_does_not_speak_of_stays_as_it_was_unless_it_is_meant_for_the_day()
    {
        foreach (var (news, pots, guests) in new[]
        {
            ("""{"garden":{"pots":12,"guests":3}}""", 12, 3), ("""{"garden":{"hoses":2,"pots":null}}""", 12, 0), ("""{"garden":{"guests":4}}""", 12, 4),
            ("""{"weather":{}}""", 12, 0), ("""{"garden":{"pots":7}}""", 7, 0),
        })
        {
            document = news;
            Loop.UtcNow += TimeSpan.FromDays(1);
            Start();
            Assert.Equal((pots, guests), (shown.Number, shown.Guests));
            // The next start reads the settings from the disk.
            Start();
            Assert.Equal((pots, guests), (shown.Number, shown.Guests));
        }
    }

    /// Starts the SDKs. Returns the configured number of pots, and the number of requests to the publisher so far.
    (double, int) Start()
    {
        CorrowinSdk.Start();
        var pots = shown = new Pots();
        var provider = AldervaneServiceFactory.GetService<RemoteConfigProvider>();
        provider.AddRemoteConfigProcessor(pots);
        provider.OnRemoteConfigLoaded += () => loaded++;
        Pass(1);
        return (pots.Number, asked);
    }

    sealed class Pots : IRemoteConfigProcessor
    {
        public double Number { get; private set; }
        public double Guests { get; private set; }
        public IEnumerable<string[]> Passing(JsonElement newDocument) => [["garden", "guests"]];

        public void ProcessRemoteConfig(JsonElement document) =>
            (Number, Guests) = (document.Read("garden", "pots", usual: 5, most: 100), document.Read("garden", "guests", usual: 0));
    }
}
