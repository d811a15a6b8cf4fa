using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Kinloft.Common;

/// Compatibility of the realtime server with a JavaScript client.
public class PublicClientTests : ServerTest
{
    readonly string folder = Path.Combine(Path.GetDirectoryName(ThisFile())!, "JavaScript");
    Process? client;

    [Fact]
    public void It_hears_events_on_plain_and_encrypted_channels_again_after_a_restart()
    {
        Assert.SkipUnless(Directory.Exists(Path.Combine(folder, "node_modules")), "JavaScript/install hasn't fetched the client.");
        var player = NewGuest();
        string plain = $"private-{player.PlayerId}", encrypted = $"private-encrypted-{player.PlayerId}";
        Listen(plain, encrypted);

        for (int run = 0; run < 2; run++)
        {
            HashSet<string> joined = [Join(player), Join(player)];
            Assert.Equal([$"joined {plain}", $"joined {encrypted}"], joined);

            Server.Pushes.Send(plain, "Gift", """{"from":"Clover"}""");
            Assert.Equal($$"""Gift {{plain}} {"from":"Clover"}""", Receive());
            Server.Pushes.Send(encrypted, "Secret", """{"from":"Tansy"}""");
            Assert.Equal($$"""Secret {{encrypted}} {"from":"Tansy"}""", Receive());

            Restart();
        }
    }

    void Listen(params string[] channels)
    {
        var node = new ProcessStartInfo("node", [Path.Combine(folder, "listen.cjs"), new Uri(Server.Address).Port.ToString(), "hollyrest", .. channels])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        client = Process.Start(node);
    }

    /// Answers the client's authorisation requests until it has joined a channel, and returns the line that says so.
    string Join(Device player)
    {
        string line;
        while ((line = Receive()).Split(' ') is ["authorize", var connection, var channel])
        {
            var proof = player.Post<PusherAuthResponse>("pusher/authenticate", new PusherAuthRequest { ChannelName = channel, SocketId = connection }).Data!;
            client!.StandardInput.WriteLine(JsonSerializer.Serialize(new { auth = proof.Auth, shared_secret = proof.SharedSecret }));
        }
        return line;
    }

    string Receive() => client!.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(3)).GetAwaiter().GetResult() ?? "(it has ended)";

    static string ThisFile([CallerFilePath] string path = "") => path;

    public override void Dispose()
    {
        client?.Kill();
        client?.Dispose();
        base.Dispose();
    }
}
