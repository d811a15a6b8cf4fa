using System.Net;
using System.Net.Http.Json;
using System.Text.Json;
using Hollyrest.Backend.Operations;

/// Remote settings that the publisher makes for some players or for all, as games request them.
public class PlayerSettingsTests : ServerTest
{
    const string Type = "AdsConfig-android", Other = "PlayerShieldConfig-android";

    static readonly HttpClient http = new();

    static CancellationToken End => TestContext.Current.CancellationToken;

    HttpResponseMessage Ask(object? request) => http.PostAsJsonAsync($"{Server.Address}/publisher/v1/apps/hollyrest/configuration", request, End).Result;

    /// Key, value and tags of each setting, such as "init_delay_seconds 7 type_interstitial".
    string[] Of(int player)
    {
        var answer = Ask(new { configTypes = new[] { Type, Other }, userId = $"{player}", deviceToken = "" });
        return [.. answer.Content.ReadFromJsonAsync<JsonElement[]>(End).Result!.Select(static one =>
            $"{one.GetProperty("key")} {one.GetProperty("value").GetString()} {string.Join(',', one.GetProperty("tags").EnumerateArray())}".Trim())];
    }

    void Say(string command) => Assert.Equal("Done", new ServerConsole(Server).Answer(command));

    [Fact]
    public void A_type_that_was_ever_set_comes_whole_to_everybody()
    {
        int player = NewGuest().PlayerId, neighbour = NewGuest().PlayerId;
        Assert.Empty(Of(player));

        Say($"tune {player} {Type} init_delay_seconds 7 type_interstitial");
        Say($"tune all {Type} nimbus_timeout_seconds 8");
        string[] own = Of(player), others = Of(neighbour);
        Assert.Contains("init_delay_seconds 7 type_interstitial", own);
        Assert.Contains("init_delay_seconds -1 type_interstitial", others);
        Assert.All([own, others], static all => Assert.Contains("nimbus_timeout_seconds 8", all));
        Assert.All([own, others], static all => Assert.Contains("fullscreen_artificial_dismiss_delay_seconds -1", all));
        Assert.Equal(own.Length, others.Length);

        Say($"untune {player} {Type} init_delay_seconds type_interstitial");
        Assert.Equal(others.Order(), Of(player).Order());
    }

    /// A game that receives nothing of a type keeps its old settings, so the server sends at least a placeholder for each type that was ever changed.
    [Fact]
    public void What_is_taken_back_is_replaced_also_where_the_game_has_nothing_of_its_own()
    {
        int player = NewGuest().PlayerId;
        Say($$"""tune {{player}} {{Other}} rule {"predicate": "User:Level > 3"} rule_static""");
        Assert.Contains("""rule {"predicate": "User:Level > 3"} rule_static""", Of(player));
        Server.Controls.Delete(player);
        Assert.Equal(["published true"], Of(player));
    }

    [Fact]
    public void What_is_no_question_is_refused() =>
        Assert.All<object?>([null, "types", new { userId = "1" }], request => Assert.Equal(HttpStatusCode.BadRequest, Ask(request).StatusCode));
}
