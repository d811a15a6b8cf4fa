using System.Diagnostics;
using System.Globalization;
using Benchmarks.Design;
using Hollyrest;
using Hollyrest.Backend;
using Kinloft.Client.Services;
using Stage;

namespace Benchmarks.Boot;

/// Time from the start to the first screen on a player's second day, at 60 frames a second, compared with the two seconds that a player accepts. The best start
/// counts, since a busy machine takes longer.
/// Prints when each step was reached, and how long the main thread worked; most of the remaining time is an animation of the loading screen. Leaves out JIT
/// compilation, the window and drawing.
public sealed class FirstScreen : IMeasure
{
    const double Willing = 2;
    const int Starts = 5;

    public string Name => "boot";
    public double Limit => 1;

    public double Ratio()
    {
        var folder = Directory.CreateTempSubdirectory();
        (Folders.Data, Folders.Cache) = (folder.FullName, folder.FullName);
        var server = LocalServer.Start(0, Path.Combine(folder.FullName, "server.sqlite"));
        try
        {
            Boot(server);
            return Enumerable.Range(0, Starts).Min(_ => Boot(server)) / Willing;
        }
        finally
        {
            server.Dispose();
            folder.Delete(recursive: true);
        }
    }

    static bool IsThere() => Engine.IsRunning && Engine.Get<CanvasManager>()!.IsTopScreen(Screens.LandingScreen);

    static double Boot(LocalServer server)
    {
        Loop.Reset();
        Output.Handler = static (_, _, _) => { };
        EnvironmentSettings.OwnServer = server.Address;
        NUFManager.SetDisableNUF(true);
        var boot = Bootstrap.Begin();
        var (worked, watch) = (TimeSpan.Zero, Stopwatch.StartNew());
        double Frame(double began)
        {
            if (began + 1 / 60.0 - watch.Elapsed.TotalSeconds is > 0 and var left) Thread.Sleep(TimeSpan.FromSeconds(left));
            return watch.Elapsed.TotalSeconds;
        }
        var reached = new SortedDictionary<Bootstrap.State, double>();
        for (double last = 0, now = Frame(last); !IsThere(); (last, now) = (now, Frame(now)))
        {
            Loop.Step(now - last);
            worked += Loop.FrameWorkTime;
            reached.TryAdd(boot.CurrentState, watch.Elapsed.TotalSeconds);
            foreach (var terms in Scene.All<TermsOfServiceLayout>()) terms.OnAccept();
            foreach (var consent in Scene.All<GDPRPopup>()) consent.OnDenyPressed();
        }
        double seconds = watch.Elapsed.TotalSeconds;
        string steps = string.Join(", ", reached.Select(static one => string.Create(CultureInfo.InvariantCulture, $"{one.Key} {one.Value:0.00}")));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{steps}, first screen {seconds:0.00}; worked {worked.TotalSeconds:0.00}"));
        KinloftServices.ShutDown();
        return seconds;
    }
}
