using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Microsoft.AspNetCore.Connections;
using Stage;

Product.Name = "Hollyrest";
try
{
    using var server = LocalServer.Start();
    Console.WriteLine($"The server listens at {server.Address}. It understands:\n{Prompt.Help}");

    var end = new TaskCompletionSource();
    using var endRequests = new EndRequests(end.SetResult);
    new Thread(Converse) { IsBackground = true }.Start();
    await end.Task;
    return 0;

    void Converse()
    {
        var prompt = new Prompt(server);
        while (Console.ReadLine() is { } line) Console.WriteLine(prompt.Answer(line));
    }
}
catch (IOException exception) when (exception.InnerException is AddressInUseException)
{
    Console.Error.WriteLine($"Port {LocalServer.UsualPort} is taken: a server, or a game with its own, is running already.");
    return 1;
}
