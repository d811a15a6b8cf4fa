using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Kinloft.Client.Config;
using Stage;

namespace Hollyrest;

/// Runs the game's server in a process of its own, so that its work costs the game no frames. Both communicate through the server's
/// standard input and output. When the input ends, the game has ended, even if it has crashed.
sealed class ServerProcess : IDisposable
{
    readonly CancellationTokenSource end = new();
    readonly ConcurrentQueue<TaskCompletionSource<bool>> questions = new();
    readonly Task running;

    public ServerProcess()
    {
        HttpClient.DefaultProxy = new LocalBypassProxy(HttpClient.DefaultProxy);
        running = Task.Run(KeepRunning);
    }

    public Process? Process { get; private set; }

    /// Restarts the server if it ends before the game does, on the port that the game already uses.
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
        // Questions to the previous process can't be answered any more.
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
                _ = WarmUpConnection(address);
                port = new Uri(address).Port;
                if (lost is [var since]) MainThread.Post(() => Tell(DateTime.Parse(since, CultureInfo.InvariantCulture)));
            }
            else if (line.Split(' ') is ["answered", var isDone] && questions.TryDequeue(out var question)) question.SetResult(bool.Parse(isDone));
            else Output.Info(line);
        EnvironmentSettings.IsOwnServerAlive = false;
        await process.WaitForExitAsync();
        return port;
    }

    /// Warms up both sides while the window is still opening, since the first request takes a while.
    static async Task WarmUpConnection(string address)
    {
        using var greeting = new WebRequest("GET", $"{address}/clientcheck");
        await greeting.Send();
    }

    /// Sends a line to the server's prompt, whose answer appears in the log. Returns whether the command succeeded.
    public Task<bool> Ask(string? line)
    {
        var question = new TaskCompletionSource<bool>();
        questions.Enqueue(question);
        Process?.StandardInput.WriteLine(line);
        return question.Task;
    }

    /// Runs a developer's server command. If the game is stuck at a forced update, the configuration is fetched again, and the game restarts if the required
    /// version has changed.
    public async Task<bool> RunCommand(string? line)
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

    /// Takes the time of the restored backup in UTC, or DateTime.MinValue if all data is lost. A conversion to local time would hide that value east of
    /// Greenwich.
    static async void Tell(DateTime lostSince)
    {
        if (lostSince == default)
        {
            AuthServices.AccountLostMessage = static () => StringConstants.DamagedSave.LostBody;
            return;
        }
        RemoteStorage.HasServerLostData = true;
        await Wait.Until(static () => Engine.IsRunning);
        string body = string.Format(TextFormat.GetCurrentCulture(), StringConstants.DamagedSave.RestoredBody, lostSince.ToLocalTime());
        CanvasManager.Instance!.Message(StringConstants.DamagedSave.RestoredTitle, body, StringConstants.Ok);
    }

    /// Runs the server in its own process, and returns the exit code.
    public static int Serve(int port)
    {
        // Ctrl+C reaches every process of a terminal. The server ignores it, since the game ends first and may still send requests.
        using var shutdownSignals = new ShutdownSignals(static () => { });
        try
        {
            _ = Task.Run(Bootstrap.WarmUpSerializer);
            using (var server = LocalServer.Start(port, Path.Combine(Folders.Data, "server.sqlite"), photographer: new Photographer()))
            {
                _ = Task.Run(static () => AtomicFile.DeleteUnfinished(Folders.Data));
                Console.WriteLine(server.LostSince is { } since ? $"at {server.Address} {since:s}" : $"at {server.Address}");
                server.MakeContent();
                var console = new ServerConsole(server);
                while (Console.ReadLine() is { } line) Console.WriteLine($"{console.Answer(line, out bool isDone)}\nanswered {isDone}");
            }
            // All data is saved at this point. Killing the process is a workaround for graphics drivers that crash if a process ends normally while they draw a
            // picture.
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
