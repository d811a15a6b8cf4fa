using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Stage;

Product.Name = "Hollyrest";
var server = LocalServer.Start();
Console.WriteLine($"The server listens at {server.Address}. It understands:\n{Prompt.Help}");

var prompt = new Prompt(server);
while (Console.ReadLine() is { } line) Console.WriteLine(prompt.Answer(line));
await Task.Delay(Timeout.Infinite);
