using System.Text.Json;
using Aldervane;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Stage;

namespace Benchmarks;

/// Main thread time that it takes to track an analytics event, compared with writing its parameters as JSON.
public sealed class TrackedEvents : IMeasure
{
    static readonly Dictionary<string, object?> parameters = new()
    {
        ["flower"] = "rose", ["pots"] = 3, ["share"] = 0.5, ["isFirst"] = true, ["garden"] = "The garden behind the house",
    };

    public string Name => "told";
    public double Limit => 5;

    public double Ratio()
    {
        Folders.Data = Directory.CreateTempSubdirectory("told").FullName;
        CorrowinSdk.Start();
        Loop.Step();
        double ratio = SideBySide.Ratio(
            static () => AnalyticsPackage.AnalyticsEventApi!.TrackCustomEvent("game.planted", parameters, EventPriority.High),
            static () => JsonSerializer.Serialize(parameters));
        CorrowinSdk.End();
        Directory.Delete(Folders.Data, recursive: true);
        return ratio;
    }
}
