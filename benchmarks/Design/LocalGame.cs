using System.Diagnostics;
using System.Globalization;
using Hollyrest;
using Hollyrest.Backend;
using Kinloft.Client.Services;
using Kinloft.Common;
using Raylib_cs;
using Stage;
using LocalStorage = Kinloft.Client.Services.LocalStorage;

namespace Benchmarks.Design;

/// A new player's game before a server of its own, with a garden open. Nothing is drawn but what a measure draws.
sealed class LocalGame : IDisposable
{
    public const string ServerArgument = "--server";
    const double Frame = 1 / 60.0;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly Process server;

    public LocalGame()
    {
        (Folders.Data, Folders.Cache) = (folder.FullName, folder.FullName);
        // In a process of its own, as players have it: it draws pictures, and neither they nor their time are the game's.
        server = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [ServerArgument, folder.FullName])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
        Loop.Reset();
        Output.Handler = static (_, _, _) => { };
        EnvironmentSettings.OwnServer = server.StandardOutput.ReadLine()!;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Bootstrap.Begin();
        Until(static () =>
        {
            var canvas = Engine.Get<CanvasManager>();
            canvas?.TopScreen?.Below<TermsOfServiceLayout>()?.OnAccept();
            if (canvas?.TopPopup?.Get<GDPRPopup>() is { IsAnimating: false } consent) consent.OnAcceptPressed();
            return Engine.IsRunning && canvas?.IsTopScreen(Screens.LandingScreen) == true;
        });
        // As while the player looks at the first screen.
        Ahead.CompileAll();
        Enter(Content.Challenges.SELECT(GameConstants.SQLFilters.LiveChallenges)[0]);
    }

    /// Until the game is done.
    public static int Serve(string folder)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        using var server = LocalServer.Start(0, Path.Combine(folder, "server.sqlite"));
        Console.WriteLine(server.Address);
        Console.In.ReadToEnd();
        return 0;
    }

    public static GameData Content => GlobalData.GameData!;
    public static DesignManager Manager => Engine.Get<DesignManager>()!;
    public static DesignData Design => Manager.DesignData!;

    public static void Until(Func<bool> condition)
    {
        for (var patience = Stopwatch.StartNew(); !condition(); Loop.Step(IsElsewhereAtWork() ? 0 : Frame))
            if (patience.Elapsed.TotalMinutes > 2) throw new TimeoutException($"The game waits for something that never comes, on {CanvasManager.Top}.");
    }

    /// Frames take no time meanwhile: what is measured is the game, not what it waits for.
    public static bool IsElsewhereAtWork() =>
        WebRequest.Count is var (sent, ended) && sent > ended
        || KinloftServices.IsInitialized && LocalStorage.IsWriting
        || CommonServiceFactory.GetServiceIfExists<BackgroundWork>() is { HasWorkRemaining: true };

    public static void Enter(ChallengeData challenge)
    {
        _ = Manager.TryEnterChallenge(challenge);
        Until(() => Manager.IsLoaded(challenge) && DesignManager.IsInsideChallenge
            && Engine.Get<CanvasManager>()!.TopScreen!.Get<Panel>() is { IsAnimating: false });
    }

    public static void Leave()
    {
        var canvas = Engine.Get<CanvasManager>()!;
        canvas.ClearScreenStack();
        canvas.Transition(Screens.LandingScreen);
        Until(() => canvas.IsTopScreen(Screens.LandingScreen) && canvas.TopScreen!.Get<Panel>() is { IsAnimating: false });
    }

    /// An item or the picker's list is on its way.
    static bool IsBusy => Design.SceneData.Spawners.Exists(static slot => slot.IsLoading || slot.AudioPackages.Any(static sound => sound.IsPending))
        || Engine.Get<CanvasManager>()!.TopScreen!.AllBelow<PendingBlocker>().Any(static list => list.IsBlocking);

    /// How much longer than a usual frame of the garden one may take in which the player does this, the drawing included.
    /// A few times, since the machine does other things too.
    public static double Stutter(Action<int> act)
    {
        const int Rounds = 9, Frames = 30;
        // What is done for the first time is compiled and downloaded.
        // Nobody taps in the very frame in which the garden appears.
        for (int frame = 0; frame < Frames; frame++) Loop.Step(Frame);
        double first = Longest(0);
        for (int round = 1; round < Rounds; round++) Longest(round);
        double usual = Studio.Draw(static () => Median(Frames, static _ => Time(static () => Window.StepHidden()))).GetAwaiter().GetResult();
        double longest = Median(Rounds, Longest);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"usual frame {usual * 1000:0.0} ms, longest stretch before drawing {longest * 1000:0.0} ms, the first time {first * 1000:0.0} ms"));
        // However quickly it was drawn, a frame is seen for its sixtieth of a second.
        double seen = Math.Max(usual, Frame);
        return (seen + longest) / seen;

        double Longest(int round)
        {
            double first = Time(() =>
            {
                act(round);
                Loop.Step(Frame);
            });
            double longest = first;
            for (int frame = 0; frame < Frames || IsBusy; frame++) longest = Math.Max(longest, Time(static () => Loop.Step(Frame)));
            return longest;
        }
    }

    static double Median(int count, Func<int, double> measure) => Enumerable.Range(0, count).Select(measure).Order().ElementAt(count / 2);

    static double Time(Action action)
    {
        long started = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(started).TotalSeconds;
    }

    public void Dispose()
    {
        KinloftServices.ShutDown();
        server.StandardInput.Close();
        server.WaitForExit();
        server.Dispose();
        folder.Delete(recursive: true);
    }
}
