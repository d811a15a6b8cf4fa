using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Kinloft.Client.Config;
using Stage;

namespace Hollyrest;

/// The game's server has a process of its own, so that whatever it makes costs the game no frame. The two speak over the server's
/// standard input and output; when the input ends, so has the game, whether it meant to or not.
sealed class ServerProcess : IDisposable
{
    readonly CancellationTokenSource end = new();
    readonly ConcurrentQueue<TaskCompletionSource<bool>> questions = new();
    readonly Task running;

    public ServerProcess()
    {
        HttpClient.DefaultProxy = new WayOut(HttpClient.DefaultProxy);
        running = Task.Run(KeepRunning);
    }

    public Process? Process { get; private set; }

    /// Should it end before the game does, it comes back at the address that the game knows.
    async Task KeepRunning()
    {
        int port = 0;
        while (!end.IsCancellationRequested)
        {
            try { port = await Run(port); }
            catch (Exception exception) { Output.Exception(exception, "The game's server can't be started"); }
            end.Token.WaitHandle.WaitOne(TimeSpan.FromSeconds(2));
        }
    }

    async Task<int> Run(int port)
    {
        // Whoever asked the one before gets no answer any more.
        while (questions.TryDequeue(out var lost)) lost.SetResult(false);
        string program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Hollyrest.exe" : "Hollyrest");
        using var process = Process = Process.Start(new ProcessStartInfo(program, ["--server", $"{port}", Folders.Data, $"{Product.IsDebugBuild}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            CreateNoWindow = true,
        })!;
        using var ending = end.Token.Register(process.StandardInput.Close);
        EnvironmentSettings.IsOwnServerAlive = true;
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (line.Split(' ') is ["at", var address, .. var lost])
            {
                EnvironmentSettings.OwnServer = address;
                _ = Greet(address);
                port = new Uri(address).Port;
                if (lost is [var since]) MainThread.Post(() => Tell(DateTime.Parse(since, CultureInfo.InvariantCulture)));
            }
            else if (line.Split(' ') is ["answered", var isDone] && questions.TryDequeue(out var question)) question.SetResult(bool.Parse(isDone));
            else Output.Info(line);
        EnvironmentSettings.IsOwnServerAlive = false;
        await process.WaitForExitAsync();
        return port;
    }

    /// The first call takes both sides a while. This one goes out while the window still opens.
    static async Task Greet(string address)
    {
        using var greeting = new WebRequest("GET", $"{address}/clientcheck");
        await greeting.Send();
    }

    /// A line for the server's prompt, which answers in the log. Tells whether it was done.
    public Task<bool> Ask(string? line)
    {
        var question = new TaskCompletionSource<bool>();
        questions.Enqueue(question);
        Process?.StandardInput.WriteLine(line);
        return question.Task;
    }

    /// From a developer, who may take back what keeps his game at the update: nothing else lets it go on from there.
    public async Task<bool> Obey(string? line)
    {
        bool isDone = await Ask(line);
        MainThread.Post(static () =>
        {
            if (!Scene.All<ForcedUpdatePopup>().Any()) return;
            string? wanted = GameConstants.Configs.LatestRequiredVersion;
            ConfigService.UpdateConfig(() => { if (GameConstants.Configs.LatestRequiredVersion != wanted) EventManager.Invoke(EngineEvent.Restart); });
        });
        return isDone;
    }

    /// In UTC: to the east of it, the first of all days, after which nothing is left, would be a later one.
    static async void Tell(DateTime lostSince)
    {
        if (lostSince == default)
        {
            AuthServices.WhyGone = static () => StringConstants.Damage.LostBody;
            return;
        }
        RemoteStorage.HasServerLost = true;
        await Wait.Until(static () => Engine.IsRunning);
        string body = string.Format(TextFormat.GetCurrentCulture(), StringConstants.Damage.RestoredBody, lostSince.ToLocalTime());
        CanvasManager.Instance!.Message(StringConstants.Damage.RestoredTitle, body, StringConstants.Ok);
    }

    /// What runs in that process.
    public static int Serve(int port)
    {
        // Ctrl+C reaches every process of a terminal. The game goes first, for it may still have something to say.
        using var endRequests = new EndRequests(static () => { });
        try
        {
            _ = Task.Run(Bootstrap.PrepareMessages);
            using (var server = LocalServer.Start(port, Path.Combine(Folders.Data, "server.sqlite"), photographer: new Photographer()))
            {
                _ = Task.Run(static () => WholeFile.DeleteUnfinished(Folders.Data));
                Console.WriteLine(server.LostSince is { } since ? $"at {server.Address} {since:s}" : $"at {server.Address}");
                server.MakeContent();
                var prompt = new Prompt(server);
                while (Console.ReadLine() is { } line) Console.WriteLine($"{prompt.Answer(line, out bool isDone)}\nanswered {isDone}");
            }
            // All is kept. A picture may still be on its way, and graphics drivers crash when a process ends by itself while they draw.
            Process.GetCurrentProcess().Kill();
            return 0;
        }
        catch (Exception exception)
        {
            Output.Exception(exception, "The game's server can't go on");
            return 1;
        }
    }

    public void Dispose()
    {
        end.Cancel();
        running.Wait(TimeSpan.FromSeconds(10));
    }
}
