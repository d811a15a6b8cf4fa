using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Microsoft.AspNetCore.Connections;
using Stage;

const int port = 5470;

Machine.UseInvariantCulture();
Product.Name = "Hollyrest";
try
{
    // The database lies in the folder of the game's environment Local.
    using var server = LocalServer.Start(port, Path.Combine(Folders.Data, "Local", "server.sqlite"));
    Console.WriteLine($"The server listens at {server.Address}. It understands:\n{ServerConsole.Help}");

    var end = new TaskCompletionSource();
    using var shutdownSignals = new ShutdownSignals(end.SetResult);
    new Thread(new ServerConsole(server).Run) { IsBackground = true }.Start();
    await end.Task;
    return 0;
}
catch (IOException exception) when (exception.InnerException is AddressInUseException)
{
    Console.Error.WriteLine($"Port {port} is taken: such a server is running already.");
    return 1;
}
