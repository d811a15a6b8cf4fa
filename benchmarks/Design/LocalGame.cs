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

/// A new player's game with an open garden, connected to a server of its own. Nothing is drawn unless the benchmark does it.
sealed class LocalGame : IDisposable
{
    public const string ServerArgument = "--server";
    const double Frame = 1 / 60.0;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly Process server;

    public LocalGame()
    {
        (Folders.Data, Folders.Cache) = (folder.FullName, folder.FullName);
        // The server has a process of its own, as it does for players: the time and memory that it takes to draw pictures aren't the game's.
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
        // JIT compilation, which the game does in the background while the player looks at the first screen.
        StartupWarmUp.CompileAll();
        Enter(Content.Challenges.SELECT(GameConstants.SQLFilters.LiveChallenges)[0]);
    }

    /// Main method of the server's process. Prints the server's address, and ends when the game closes the standard input.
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
        for (var patience = Stopwatch.StartNew(); !condition(); Loop.Step(HasPendingWork() ? 0 : Frame))
            if (patience.Elapsed.TotalMinutes > 2) throw new TimeoutException($"The game waits for something that never comes, on {CanvasManager.Top}.");
    }

    /// Whether a request, a file or a background job is still pending. Game time stands still meanwhile, so that waiting isn't measured.
    public static bool HasPendingWork() =>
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

    static bool IsBusy => Design.SceneData.Spawners.Exists(static slot => slot.IsLoading || slot.AudioPackages.Any(static sound => sound.IsPending))
        || Engine.Get<CanvasManager>()!.TopScreen!.AllBelow<PendingBlocker>().Any(static list => list.IsBlocking);

    /// Returns how many times as long as a usual frame the longest one takes after the action, drawing included. The median of several rounds counts, since the
    /// machine does other things too.
    public static double MeasureLongestFrame(Action<int> act)
    {
        const int Rounds = 9, Frames = 30;
        // Lets the new garden settle for some frames, since nobody taps at once. All rounds run once before they are measured, because the first time includes
        // JIT compilation and downloads.
        for (int frame = 0; frame < Frames; frame++) Loop.Step(Frame);
        double first = Longest(0);
        for (int round = 1; round < Rounds; round++) Longest(round);
        double usual = Studio.Draw(static () => Median(Frames, static _ => Time(static () => Window.StepHidden()))).GetAwaiter().GetResult();
        double longest = Median(Rounds, Longest);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"usual frame {usual * 1000:0.0} ms, longest stretch before drawing {longest * 1000:0.0} ms, the first time {first * 1000:0.0} ms"));
        // A frame stays on the screen for at least 1/60 s, however quickly it was drawn.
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
