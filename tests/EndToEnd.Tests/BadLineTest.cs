using System.Collections;
using Hollyrest.Backend;
using Kinloft.Client.Services;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Stage;

/// Base class for tests of the real client and the real server with an unreliable connection between them.
public abstract class BadLineTest : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    protected BadLineTest()
    {
        Folders.Data = Path.Combine(folder, "device");
        Folders.Cache = Path.Combine(folder, "cache");
        GameRandom.Shared = new SteadyDice();
        // Shared content folder: the server would still be making content of its own when the test ends.
        Server = LocalServer.Start(port: 0, Path.Combine(folder, "server.sqlite"), AddRoutes, TestFolder.Content);
        Line = new(() => Server.Address);
        // File writes of the services count as pending work, too: a background worker does them.
        Time = new(Line.Entrance, () => Line.IsCarrying || Scene.All<BackgroundWork>().Any(static work => work.HasWorkRemaining));
    }

    protected LocalServer Server { get; }
    protected BadLine Line { get; }
    private protected NetworkTime Time { get; }

    protected virtual void AddRoutes(IEndpointRouteBuilder server) { }

    protected void Run(IEnumerator steps, ScriptedPlayer player)
    {
        var running = Routines.Start(steps);
        Time.Pass(() => !running.IsRunning, 0.1, () => string.Join('\n', player.Questions.TakeLast(5)));
    }

    public override void Dispose()
    {
        ScriptedPlayer.CloseGame();
        NetworkService.AlwaysOnline = false;
        Line.Dispose();
        Server.Dispose();
        TestFolder.Delete(folder);
        base.Dispose();
    }
}
