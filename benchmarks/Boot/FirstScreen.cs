using System.Globalization;
using Benchmarks.Design;
using Hollyrest;
using Hollyrest.Backend;
using Kinloft.Client.Services;
using Stage;

namespace Benchmarks.Boot;

/// From the start to the first screen on a player's second day, with 60 frames a second, compared with the two seconds that one is willing to wait.
/// A busy machine takes longer, so the best start counts. It prints when each step was reached.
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

    static double Boot(LocalServer server)
    {
        Loop.Reset();
        Output.Handler = static (_, _, _) => { };
        EnvironmentSettings.OwnServer = server.Address;
        NUFManager.SetDisableNUF(true);
        var boot = Bootstrap.Begin();
        var reached = new SortedDictionary<Bootstrap.State, double>();
        while (!Engine.IsRunning || !Engine.Get<CanvasManager>()!.IsTopScreen(Screens.LandingScreen))
        {
            Loop.Step(LocalGame.IsElsewhereAtWork() ? 0 : 1 / 60.0);
            reached.TryAdd(boot.CurrentState, Loop.UnscaledNow);
            foreach (var terms in Scene.All<TermsOfServiceLayout>()) terms.OnAccept();
            foreach (var consent in Scene.All<GDPRPopup>()) consent.OnDenyPressed();
        }
        double seconds = Loop.UnscaledNow;
        Console.WriteLine(string.Join(", ", reached.Select(static one => string.Create(CultureInfo.InvariantCulture, $"{one.Key} {one.Value:0.00}"))));
        KinloftServices.ShutDown();
        return seconds;
    }
}
