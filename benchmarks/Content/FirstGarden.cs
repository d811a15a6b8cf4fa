using System.Diagnostics;
using System.Text.Json;
using Hollyrest.Backend;
using Hollyrest.Backend.Content;

namespace Benchmarks.Content;

/// From the server's start on a new machine until a player can have the tables and the first garden,
/// compared with the five seconds that one is willing to wait.
/// It is the process's first work, with everything still to be compiled, while the server goes on to make the rest.
sealed class FirstGarden : IMeasure
{
    const double Willing = 5;

    public string Name => "first garden";
    public double Limit => 1;

    public double Ratio()
    {
        var folder = Directory.CreateTempSubdirectory();
        var watch = Stopwatch.StartNew();
        using (var server = LocalServer.Start(0, Path.Combine(folder.FullName, "server.sqlite")))
        {
            server.MakeContent();
            using var http = new HttpClient { BaseAddress = new($"{server.Address}/content/") };
            var announced = JsonDocument.Parse(new Publication(Path.Combine(folder.FullName, "content")).Announce("", server.Clock.Now));
            string tables = announced.RootElement.GetProperty("EconFiles")[0].GetProperty("Path").GetString()!;
            string garden = Assets.Path($"gardens/{Setting.All[0].Slug}");
            foreach (string file in (string[])[tables, tables.Replace("_lite", "_enUS"), $"2021/{garden}/{Setting.All[0].Slug}.and"])
                http.GetByteArrayAsync(file).Wait();
            watch.Stop();
        }
        folder.Delete(recursive: true);
        return watch.Elapsed.TotalSeconds / Willing;
    }
}
