using System.Net;
using Hollyrest.Backend.Operations;
using MessagePack;

/// Analytics events that games send to the publisher, as the server stores them.
public class EventLogTests : ServerTest
{
    static readonly HttpClient http = new();

    HttpStatusCode Send(byte[] body) =>
        http.PostAsync($"{Server.Address}/publisher/event", new ByteArrayContent(body), TestContext.Current.CancellationToken).Result.StatusCode;

    static byte[] Batch(string session, int sequence, params object?[]?[] events) => Batch(session, sequence, "320", events);

    static byte[] Batch(string session, int sequence, string player, params object?[]?[] events) =>
        MessagePackSerializer.Serialize<object?[]>([
            "token", session, sequence, 0, events, "client",
            new Dictionary<string, string?> { ["tenant"] = player, ["install"] = "device" },
        ]);

    static object?[] Event(string? name, int earlier, Dictionary<string, object?> parameters) => [1_700_000_000_000, 2, 0, name, earlier, parameters];

    [Fact]
    public void Events_are_kept_once_whole_and_in_order()
    {
        byte[] first = Batch("a", 0,
            Event("game.started", 0, []),
            Event("game.planted", 0, new() { ["flower"] = "Röschen", ["pots"] = 3, ["share"] = float.NaN }),
            Event(null, 1, new() { ["pots"] = 4 }));
        Assert.Equal(HttpStatusCode.OK, Send(first));
        Assert.Equal(HttpStatusCode.OK, Send(first));
        Restart();
        Assert.Equal(HttpStatusCode.OK, Send(first));
        Assert.Equal(HttpStatusCode.OK, Send(Batch("a", 1, Event("game.ended", 0, []))));
        Assert.Equal(
            """
            2023-11-14 22:13:20.000 320 game.planted flower="Röschen" pots=3 share="NaN"
            2023-11-14 22:13:20.000 320 game.planted pots=4 flower="Röschen" share="NaN"
            2 of 2 events
            """, new ServerConsole(Server).Answer("events planted"));
        Assert.Equal(["game.started", "game.planted", "game.planted", "game.ended"], Server.Controls.ListEvents().Select(static one => one.Name));
        Assert.EndsWith("game.ended \n1 of 4 events", new ServerConsole(Server).Answer("events 1"));
    }

    [Fact]
    public async Task A_device_gets_an_answer_of_four_fields()
    {
        var stop = TestContext.Current.CancellationToken;
        using var answer = await http.PostAsync($"{Server.Address}/publisher/register", new ByteArrayContent([0x80]), stop);
        Assert.Equal(4, MessagePackSerializer.Deserialize<object?[]>(await answer.Content.ReadAsByteArrayAsync(stop), cancellationToken: stop).Length);
    }

    [Fact]
    public void What_was_told_of_a_player_goes_with_his_account()
    {
        int player = NewGuest().PlayerId;
        Send(Batch("a", 0, $"{player}", Event("game.planted", 0, [])));
        Send(Batch("a", 1, "320", Event("game.watered", 0, [])));
        Server.Controls.Delete(player);
        Assert.Equal("game.watered", Assert.Single(Server.Controls.ListEvents()).Name);
    }

    [Fact]
    public void What_is_no_batch_is_refused_and_leaves_no_trace()
    {
        byte[][] wrong =
        [
            [], [0xC0], "{}"u8.ToArray(), Batch("a", 0, Event("game.planted", 0, []))[..^5], Batch(null!, 0),
            Batch("a", 0, "320", null, null), Batch("a", 0, Event(null, 0, [])),
            Batch("a", 0, Event("game.planted", 0, []), Event(null, -1, [])), Batch("a", 0, new object?[] { long.MaxValue, 2, 0, "game.planted", 0, null }),
        ];
        Assert.All(wrong, body => Assert.Equal(HttpStatusCode.BadRequest, Send(body)));
        Assert.Empty(Server.Controls.ListEvents());
    }

    [Fact]
    public void One_that_would_fill_the_disk_is_left_out_and_the_others_stay()
    {
        var large = Event("game.planted", 0, new() { ["flower"] = new string('x', 1 << 20) });
        Assert.Equal(HttpStatusCode.OK, Send(Batch("a", 0, large, Event("game.watered", 0, []), Event(null, 0, []))));
        Assert.Equal("game.watered", Assert.Single(Server.Controls.ListEvents()).Name);
        Assert.Equal(HttpStatusCode.BadRequest, Send(Batch(new string('a', 1 << 20), 0, Event("game.watered", 0, []))));
    }

    [Fact]
    public void The_last_twenty_thousand_are_kept()
    {
        for (int i = 0; i < 3; i++) Send(Batch("a", i, [.. Enumerable.Range(i * 7000, 7000).Select(static number => Event($"game.{number}", 0, []))]));
        var kept = Server.Controls.ListEvents();
        Assert.Equal((20_000, "game.1000", "game.20999"), (kept.Count, kept[0].Name, kept[^1].Name));
    }
}
