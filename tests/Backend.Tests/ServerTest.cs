using Hollyrest.Backend;
using Microsoft.AspNetCore.Routing;

/// A test with a server of its own.
public abstract class ServerTest : StageTest
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory().FullName;
    protected LocalServer Server { get; private set; }

    protected ServerTest()
    {
        GameRandom.Shared = new SteadyDice();
        Server = Start(port: 0);
    }

    LocalServer Start(int port) => LocalServer.Start(port, Path.Combine(Folder, "server.sqlite"), AddRoutes, TestFolder.Content);

    protected virtual void AddRoutes(IEndpointRouteBuilder server) { }

    /// Restarts the server at the same address, where connected clients expect it.
    protected void Restart(Action? whileItIsGone = null)
    {
        int port = new Uri(Server.Address).Port;
        Server.Dispose();
        whileItIsGone?.Invoke();
        Server = Start(port);
    }

    protected Device NewGuest()
    {
        var device = new Device(() => Server);
        device.Create();
        return device;
    }

    public override void Dispose()
    {
        Server.Dispose();
        TestFolder.Delete(Folder);
        base.Dispose();
    }
}
