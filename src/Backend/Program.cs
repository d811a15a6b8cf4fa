using Hollyrest.Backend;
using Stage;

Product.Name = "Hollyrest";
using var server = LocalServer.Start();
Console.WriteLine($"The server listens at {server.Address}");
await server.WaitUntilStopped();
