using System.Net.WebSockets;
using System.Text;
using Kinloft.Client.Services;
using Kinloft.Common;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

/// The realtime client against a faulty server.
public class RealtimeClientTests : ServerTest
{
    const string Greeting = """{"event":"pusher:connection_established","data":"{\"socket_id\":\"1.2\"}"}""";
    const string Joined = """{"event":"pusher_internal:subscription_succeeded","channel":"roses"}""";

    readonly List<string> says = [];
    readonly List<RealtimeError> errors = [];
    readonly SemaphoreSlim deaths = new(0);
    int? closingCode;

    protected override void AddRoutes(IEndpointRouteBuilder server) => server.MapGet("app/faulty", async http =>
    {
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        foreach (string text in says) await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);
        if (closingCode is { } code) await socket.CloseOutputAsync((WebSocketCloseStatus)code, "", default);
        // The server never reads, so it doesn't even answer a ping.
        var stopping = http.RequestServices.GetRequiredService<IHostApplicationLifetime>().ApplicationStopping;
        await deaths.WaitAsync(stopping).ContinueWith(static _ => { });
        http.Abort();
    });

    RealtimeClient NewClient(double patience = 30)
    {
        var client = new RealtimeClient(
            "faulty", new(new Uri(Server.Address).Authority, UseTls: true, null) { ResponseTimeout = TimeSpan.FromSeconds(patience) });
        client.Failed += (error, _) => { lock (errors) errors.Add(error); };
        return client;
    }

    [Fact]
    public void A_server_that_never_greets_is_given_up()
    {
        var client = NewClient(patience: 0.2);
        Assert.ThrowsAny<OperationCanceledException>(() => Complete(client.Connect()));
        Assert.Equal(RealtimeState.Disconnected, client.State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_falls_silent_or_dies_is_called_again(bool dies)
    {
        says.Add(Greeting);
        var client = NewClient(patience: dies ? 30 : 1);
        int connections = 0;
        client.Connected += () => connections++;

        // Connecting is retried: with a patience of one second, a busy machine may be too slow even for the greeting.
        while (connections == 0) Complete(client.Connect().ContinueWith(static _ => true));
        if (dies) deaths.Release();
        Assert.True(SpinWait.SpinUntil(() => connections >= 2, TimeSpan.FromMinutes(3)));

        _ = client.Disconnect();
    }

    [Fact]
    public void Nonsense_is_reported_and_what_follows_it_is_heard()
    {
        says.AddRange([
            Greeting, "{", "null", """{"event":"pusher:error","data":"{"}""", """{"event":"gift","channel":"nowhere"}""", Joined,
            """{"event":"gift","channel":"roses","data":[1]}""",
        ]);
        var client = NewClient();
        var heard = new TaskCompletionSource<string>();
        client.Subscribed += channel => channel.BindAll((name, message) => heard.SetResult($"{name} {message.Text}"));
        Complete(client.Subscribe("roses"));

        Complete(client.Connect());

        Assert.Equal("gift [1]", Complete(heard.Task));
        Assert.Equal(Enumerable.Repeat(RealtimeError.UnreadableMessage, 3), errors);
        _ = client.Disconnect();
    }

    [Fact]
    public void A_final_refusal_is_not_contested()
    {
        says.AddRange([Greeting, """{"event":"pusher:error","data":{"code":4001,"message":"Who?"}}"""]);
        closingCode = 4001;
        var client = NewClient();
        var ended = new TaskCompletionSource();
        client.StateChanged += state => { if (state == RealtimeState.Disconnected) ended.SetResult(); };

        Complete(client.Connect());
        Complete(ended.Task);

        Assert.Equal([RealtimeError.ApplicationUnknown], errors);
    }

    [Fact]
    public void Members_of_a_channel_know_of_each_other()
    {
        says.AddRange([
            Greeting,
            """{"event":"pusher_internal:subscription_succeeded","channel":"roses","data":"{\"presence\":"""
                + """{\"count\":2,\"ids\":[\"1\",\"2\"],\"hash\":{\"1\":{\"name\":\"Tansy\"},\"2\":null}}}"}""",
            """{"event":"pusher_internal:member_added","channel":"roses","data":"{\"user_id\":\"3\",\"user_info\":{\"name\":\"Clover\"}}"}""",
            """{"event":"pusher_internal:member_removed","channel":"roses","data":"{\"user_id\":\"1\"}"}""",
            """{"event":"done","channel":"roses"}""",
        ]);
        var client = NewClient();
        var channel = (PresenceChannel<UserDto>)Complete(client.SubscribePresence<UserDto>("roses"));
        var done = new TaskCompletionSource();
        channel.BindAll((_, _) => done.SetResult());

        Complete(client.Connect());
        Complete(done.Task);

        Assert.Equal(new HashSet<string?> { "2 ", "3 Clover" }, [.. channel.Members.Select(static member => $"{member.Key} {member.Value?.Name}")]);
        _ = client.Disconnect();
    }
}
