using System.Text;
using System.Text.Json;
using Hollyrest.Backend.Calls;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Sodium;

public class RealtimeTests : ServerTest
{
    protected override void AddRoutes(IEndpointRouteBuilder server) => server.Post("roses/{outcome}", static call =>
    {
        call.Push(new ServerTestEvent { String = call.Segment("outcome") });
        return call.Segment("outcome") == "grow" ? Response.Success() : Errors.General.EntityNotFound;
    });

    [Fact]
    public void A_player_hears_what_has_happened_and_nothing_that_has_not()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        player.Post<StringResponse>("roses/wither", null);
        player.Post<StringResponse>("roses/grow", null);

        Assert.Equal("grow", listener.Receive<ServerTestEvent>().String);
    }

    [Fact]
    public void An_encrypted_channel_hides_what_it_brings_from_all_but_its_members()
    {
        var player = NewGuest();
        using var listener = new Listener(Server);
        string channel = $"private-encrypted-{player.PlayerId}";
        var proof = listener.Authorize(player, channel).Data!;
        listener.Subscribe(channel, proof.Auth);

        Server.Pushes.Send(channel, "Gift", """{"From":"Clover"}""");

        string text = listener.Next().Text;
        Assert.DoesNotContain("Clover", text);
        var locked = JsonSerializer.Deserialize<Dictionary<string, byte[]>>(text)!;
        byte[] opened = SecretBox.Open(locked["ciphertext"], locked["nonce"], Convert.FromBase64String(proof.SharedSecret!));
        Assert.Equal("""{"From":"Clover"}""", Encoding.UTF8.GetString(opened));
    }

    [Fact]
    public void Only_members_get_into_a_channel()
    {
        Server.Pushes.Open("Bed", static (_, id) => id == "3");
        var (player, other) = (NewGuest(), NewGuest());
        using var listener = new Listener(Server);
        string[] wanted =
        [
            $"private-{player.PlayerId}", $"private-{other.PlayerId}", $"private-encrypted-{other.PlayerId}",
            "private-Bed-3", "private-Bed-4", "private-Shed-3", "presence-Bed-3", "Bed",
        ];

        var answer = player.Post<PusherMultiAuthResponse>("pusher/authenticate-multi", new PusherMultiAuthRequest
        {
            ChannelNames = wanted,
            SocketId = listener.Id,
        }).Data!;

        Assert.Equal(wanted, answer.Channels!.Select(static channel => channel.Channel));
        Assert.Equal([wanted[0], "private-Bed-3"], answer.Channels!.Where(static channel => channel.IsSuccess).Select(static channel => channel.Channel));
        Assert.All(answer.Channels!, static channel => Assert.Equal(channel.IsSuccess, channel.Auth is not null));
        Assert.Equal(Errors.General.Unauthorized.ErrorCode, listener.Authorize(player, wanted[1]).Error!.ErrorCode);
    }

    [Fact]
    public void A_proof_holds_for_one_connection_and_one_channel()
    {
        var (player, other) = (NewGuest(), NewGuest());
        string own = $"private-{player.PlayerId}", foreign = $"private-{other.PlayerId}";
        using Listener first = new(Server), second = new(Server);
        string proof = first.Authorize(player, own).Data!.Auth!;

        Assert.Equal("pusher:subscription_error", first.Subscribe(foreign, proof).Event);
        Assert.Equal("pusher:subscription_error", second.Subscribe(own, proof).Event);
        Assert.Equal("pusher:subscription_error", second.Subscribe(own, null).Event);
        Assert.Equal("pusher_internal:subscription_succeeded", first.Subscribe(own, proof).Event);

        var forged = new PusherAuthRequest { ChannelName = own, SocketId = $"{first.Id}:{foreign}" };
        Assert.Equal(Errors.General.Unauthorized.ErrorCode, player.Post<PusherAuthResponse>("pusher/authenticate", forged).Error!.ErrorCode);
    }

    [Fact]
    public void Whatever_a_client_sends_the_connection_goes_on()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        foreach (string nonsense in (string[])[
            "{", "[]", "null", "{}", """{"event":5}""",
            """{"event":"pusher:subscribe","data":"["}""",
            """{"event":"client-roses","data":{}}""",
        ])
        {
            listener.Send(nonsense);
            Assert.Equal("pusher:error", listener.Next().Event);
        }
        listener.Send("""{"event":"pusher:ping","data":{}}""");
        Assert.Equal("pusher:pong", listener.Next().Event);
        Server.Pushes.Send(player.PlayerId, new ServerTestEvent { Number = 1 });
        Assert.Equal(1, listener.Receive<ServerTestEvent>().Number);
    }

    [Fact]
    public void Who_has_left_a_channel_hears_no_more_of_it()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        listener.Send($$$"""{"event":"pusher:unsubscribe","data":{"channel":"private-{{{player.PlayerId}}}"}}""");
        listener.Send("""{"event":"pusher:ping","data":{}}""");
        Assert.Equal("pusher:pong", listener.Next().Event);
        Server.Pushes.Send(player.PlayerId, new ServerTestEvent());
        listener.Send("""{"event":"pusher:ping","data":{}}""");
        Assert.Equal("pusher:pong", listener.Next().Event);
    }

    [Fact]
    public void Who_may_play_no_longer_hears_no_more()
    {
        var player = NewGuest();
        foreach (var end in new Action<int>[] { Server.Controls.EndSessions, id => Server.Controls.Ban(id), id => Server.Controls.BanDevices(id) })
        {
            player.Create();
            using var listener = new Listener(Server, player);
            end(player.PlayerId);
            Assert.Equal(4100, listener.End());
            Server.Controls.LiftBans(player.PlayerId);
        }
    }

    [Theory]
    [InlineData("orchard", "?protocol=7", 4001)]
    [InlineData("hollyrest", "", 4008)]
    [InlineData("hollyrest", "?protocol=seven", 4006)]
    [InlineData("hollyrest", "?protocol=8", 4007)]
    public void Strangers_hear_why_they_are_sent_away(string key, string query, int code)
    {
        using var listener = new Listener(Server, key, query);
        Assert.Equal(("pusher:error", code), (listener.First.Event, JsonDocument.Parse(listener.First.Text).RootElement.GetProperty("code").GetInt32()));
        Assert.Equal(code, listener.End());
    }

    [Fact]
    public void Developers_send_themselves_a_test_event()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        Assert.True(player.Post<StringResponse>("debug-menu/test-server-event", null).IsSuccess);

        Assert.Equal(player.PlayerId, listener.Receive<ServerTestEvent>().Number);
        Assert.False(player.Post<StringResponse>("debug-menu/test-server-event", null, "&channel=private-99").IsSuccess);
    }
}
