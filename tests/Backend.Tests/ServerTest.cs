using Hollyrest.Backend;
using Microsoft.AspNetCore.Routing;

/// A test with a server of its own.
public abstract class ServerTest : StageTest
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory().FullName;
    protected LocalServer Server { get; private set; }

    protected ServerTest() => Server = Start();

    LocalServer Start() => LocalServer.Start(port: 0, Path.Combine(Folder, "server.sqlite"), AddRoutes);

    protected virtual void AddRoutes(IEndpointRouteBuilder server) { }

    protected void Restart()
    {
        Server.Dispose();
        Server = Start();
    }

    /// A device on which a new guest plays.
    protected Device NewGuest()
    {
        var device = new Device(() => Server);
        device.Create();
        return device;
    }

    public override void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
    }
}
