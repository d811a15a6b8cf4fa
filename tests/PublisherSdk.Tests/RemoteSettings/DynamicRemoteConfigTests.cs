using System.Text;
using Aldervane.RemoteConfig;

public class DynamicRemoteConfigTests : ServiceTest
{
    readonly List<string> asked = [];
    string answer = "[]";

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (request.Path != "/v1/apps/garden/configuration") return new(404);
        asked.Add(Encoding.UTF8.GetString(request.Body));
        return new(200, answer) { Delay = 2 };
    }

    static DynamicRemoteConfigService Api => RemoteConfigPackage.DynamicRemoteConfigApi!;

    [Fact]
    public void Settings_follow_the_player_and_are_asked_for_when_they_are_too_old()
    {
        Start();
        answer = """
            [{"key":"reward","value":"3","configType":"Ads","version":2},{"key":"plan","value":"{\"days\":[1,2]}","configType":"Ads"},
            {"tags":["rule"],"configType":"Shield"}]
            """;
        Api.Fetch();
        Pass(1);
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        Pass(5);
        Assert.Equal(
        [
            """{"configTypes":["Ads","Shield"],"userId":"","deviceToken":""}""",
            """{"configTypes":["Ads","Shield"],"userId":"320","deviceToken":""}""",
        ], asked);
        Assert.Equal(3, Api.GetConfigType("Ads").GetConfigProperty("reward")?.GetValueAsInt());

        answer = """[{"key":"reward"}]""";
        Start();
        Loop.UtcNow += TimeSpan.FromMinutes(20);
        Api.Fetch();
        Pass(5);
        Assert.EndsWith("""{"configTypes":["Shield"],"userId":"320","deviceToken":""}""", asked[2]);
        Loop.UtcNow += TimeSpan.FromMinutes(20);
        Api.Fetch();
        Pass(5);
        Assert.Contains("Ads", asked[3]);
        Assert.Equal([1, 2], Api.GetConfigType("Ads").GetConfigProperty("plan")?.GetValue<Plan>()?.Days!);
    }

    [Theory]
    [InlineData("", "for all")]
    [InlineData("a b", "for b")]
    [InlineData("b a", "for a")]
    [InlineData("a b c", "for a and c")]
    [InlineData("d", "for all")]
    public void The_variant_that_suits_best_is_taken(string tags, string expected)
    {
        var type = new ConfigType([
            new("key", "", "for all"),
            new("key", "", "for a", Tags: ["a"]),
            new("key", "", "for b", Tags: ["b"]),
            new("key", "", "for a and c", Tags: ["a", "c"]),
            new("other", "", "", Tags: ["b"]),
        ]);
        Assert.Equal(expected, type.GetConfigProperty("key", tags.Split(' ', StringSplitOptions.RemoveEmptyEntries))?.Value);
        Assert.Equal(["for b", ""], type.GetAllConfigProperties(null, ["b"]).Select(static property => property.Value));
    }

    [Fact]
    public void Until_the_publisher_answers_the_settings_hold_that_come_with_the_game()
    {
        Folders.Resources = Directory.CreateDirectory(Path.Combine(Folders.Data, "resources")).FullName;
        Ship(3);
        Start();
        Assert.Equal(3, Reward);
        Api.Fetch();
        Pass(5);
        Assert.Contains("Ads", Assert.Single(asked));
        Assert.Equal(3, Reward);
        // An update of the game ships newer settings.
        Ship(4);
        Start();
        Assert.Equal(4, Reward);
        answer = """[{"key":"reward","value":"5","configType":"Ads"}]""";
        Api.Fetch();
        Pass(5);
        Start();
        Assert.Equal(5, Reward);
    }

    static int? Reward => Api.GetConfigType("Ads").GetConfigProperty("reward")?.GetValueAsInt();

    static void Ship(int reward) => AtomicFile.Write(
        Path.Combine(Folders.Resources, "AldervaneConfig", "default-config.json"),
        $$$"""
            {"Shield":{"properties":[],"timestamp":"soon"},
            "Ads":{"properties":[{"key":"reward","value":"{{{reward}}}","configType":"Ads"}],"timestamp":"2020-01-01T00:00:00Z"}}
            """);

    static void Start()
    {
        CorrowinSdk.Start();
        Api.RegisterConfigType("Ads", 30);
        Api.RegisterConfigType("Shield", 0);
    }

    sealed record Plan(int[] Days);
}
