using System.Diagnostics;
using System.Text.Json;
using Hollyrest.Backend;
using Hollyrest.Backend.Content;

namespace Benchmarks.Content;

/// Time from the server's first start on a machine until the game can download the tables and the first garden, compared with the five seconds that a player
/// accepts. Includes JIT compilation, while the server goes on to make the rest of the content.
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
