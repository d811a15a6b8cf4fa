using System.Net;
using System.Text.Json;
using Hollyrest.Backend.Operations;
using Kinloft.Common;

/// Error reports from games: the server merges equal ones, limits their number, and deletes them with the player's account.
public class ErrorLogTests : ServerTest
{
    static readonly HttpClient http = new();

    HttpStatusCode Send(params ErrorReport?[] reports) => Send(new StringContent(JsonSerializer.Serialize(reports)));
    HttpStatusCode Send(HttpContent body) =>
        http.PostAsync($"{Server.Address}/publisher/errors", body, TestContext.Current.CancellationToken).Result.StatusCode;

    static ErrorReport Error(string key, int count = 1, string session = "a", string? player = "320", string context = "ProfileScreen") => new()
    {
        Session = session, Key = key, Count = count, Player = player, Class = "IOException", Message = key, Context = context,
        Time = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc).AddSeconds(int.Parse(key)), StackTrace = "   at Garden.Water()\n   at Garden.Grow()",
        Before = [new(default, "user", "waterButton on ProfileScreen", new() { ["pots"] = 3 })], About = new() { ["app"] = new() { ["version"] = "1.0" } },
    };

    [Fact]
    public void Equal_errors_are_one_with_the_number_of_all_games_however_often_they_are_told()
    {
        Assert.Equal("No errors", new ServerConsole(Server).Answer("errors"));
        ErrorReport[] told = [Error("1"), Error("1", 300), Error("1", 300), Error("1", 5, "b"), Error("2")];
        Assert.All(told, error => Assert.Equal(HttpStatusCode.NoContent, Send(error)));
        Restart();
        Assert.Equal(
            """
            2026-05-01 12:00:01 305× 320 IOException: 1 (ProfileScreen)
                at Garden.Water()
                at Garden.Grow()
                before it: user waterButton on ProfileScreen
            """, new ServerConsole(Server).Answer("errors").Split("\n2026")[0]);
        new ServerConsole(Server).Answer("forget-errors");
        Assert.Empty(Server.Controls.ListErrors());
    }

    [Fact]
    public void The_last_hundred_are_kept_and_none_of_a_player_who_has_gone()
    {
        int player = NewGuest().PlayerId;
        Send([.. Enumerable.Range(1, 120).Select(static number => Error($"{number}"))]);
        Send(Error("130", player: $"{player}"));
        Assert.Equal((100, "22", "130"),
            (Server.Controls.ListErrors().Count, Server.Controls.ListErrors()[0].Report.Key, Server.Controls.ListErrors()[^1].Report.Key));
        Server.Controls.Delete(player);
        Assert.Equal("120", Server.Controls.ListErrors()[^1].Report.Key);
    }

    [Fact]
    public void Neither_large_numbers_nor_large_reports_do_any_harm()
    {
        Send(Error("1", int.MaxValue), Error("1", int.MaxValue, "b"));
        Assert.Equal(HttpStatusCode.NoContent, Send(Error("2", context: new string('x', 1 << 20))));
        Assert.Equal(2L * int.MaxValue, Assert.Single(Server.Controls.ListErrors()).Count);
        Assert.EndsWith("Errors: 1, none in 0 of 0 sessions", new ServerConsole(Server).Answer("errors"));

        Send([.. Enumerable.Range(0, 1100).Select(static session => Error("1", session: $"{session}"))]);
        Assert.Equal(1000, Assert.Single(Server.Controls.ListErrors()).Count);
    }

    [Fact]
    public void What_is_no_report_is_refused()
    {
        string[] wrong = ["", "{}", "null", "[null]", """[{"Session":"a"}]""", """[{"Session":null,"Key":"1","Count":1,"Class":"x"}]"""];
        Assert.All(wrong, text => Assert.Equal(HttpStatusCode.BadRequest, Send(new StringContent(text))));
        Assert.Equal(HttpStatusCode.BadRequest, Send(Error("1"), Error("2", count: 0)));
        Assert.Empty(Server.Controls.ListErrors());
    }
}
