using Tollmere;

public class APITests : StageTest
{
    static FaultyServer Server(int status, string body) => new(_ => new(status, body));

    [Theory]
    [InlineData(200, """{"jwt":"key","id":"7"}""", true, false, "key", "7")]
    [InlineData(200, "[1]", true, false, null, "0")]
    [InlineData(200, "<html>", false, false, "old", "old")]
    [InlineData(404, "{}", false, false, "old", "old")]
    [InlineData(500, "", false, false, "old", "old")]
    [InlineData(503, "", false, true, "old", "old")]
    public void Only_a_readable_answer_tells_who_the_player_is(int status, string body, bool succeeds, bool mayBeTriedAgain, string? key, string id)
    {
        (API.JWT, API.UserId) = ("old", "old");
        using var server = Server(status, body);
        var request = new API.Request(server.Url + "/login", """{"name":"Ann"}""", API.AuthCallback);
        var response = new API.Response(request);
        Complete(API.CallService(request, response));
        Assert.Equal((succeeds, mayBeTriedAgain, key, id), (response.Success, response.ShouldRetry, API.JWT, API.UserId));
        Assert.Equal(succeeds ? [] : ["[Release] Failed to Authenticate"], TakeErrors());
        Assert.Equal("""{"name":"Ann"}""", System.Text.Encoding.UTF8.GetString(server.Requests.Single().Body));
    }

    [Fact]
    public void A_call_that_breaks_off_fails_and_tells_no_callback()
    {
        using var server = new FaultyServer(static _ => new(200, "{\"a\":1}") { BreakAfter = 3 });
        bool finished = false;
        var request = new API.Request(server.Url, null, _ => finished = true);
        Assert.ThrowsAny<HttpRequestException>(() => Complete(API.Fetch(request, new(request))));
        Assert.False(finished);
        Assert.Contains("error http", TakeErrors().Single());
    }

    [Fact]
    public void An_address_that_is_none_is_reported_at_once()
    {
        Assert.Null(new API.Request("not an address", "{}").Uri);
        Assert.Contains("Failed to Create Request not an address", TakeErrors().Single());
    }
}
