using System.Numerics;
using System.Runtime.CompilerServices;
using Aldervane;
using Hollyrest;
using Hollyrest.Backend;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Storage;
using Kinloft.Client.Config;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Entry;
using LocalStorage = Hollyrest.LocalStorage;

/// Base class of tests that run the whole game, signed in to a local server of its own.
public abstract partial class PlayingTest : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    protected LocalServer Server { get; private set; }
    protected static CanvasManager Canvas => CanvasManager.Instance!;

    /// Number of requests of earlier tests that will never be answered.
    static int lostCalls;

    static (int, int) seenCalls;
    static readonly System.Diagnostics.Stopwatch sinceCall = System.Diagnostics.Stopwatch.StartNew();

    static (SceneObject? On, Vector2 Place, double Time) lastTap;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    protected static bool IsCalling => Unended > (lostCalls = Math.Min(lostCalls, Unended));

    /// Starts the game without the tutorial unless isLed is true. Without hasTools it runs as a release build.
    protected PlayingTest(bool isLed = false, bool hasTools = true)
    {
        Product.IsDebugBuild = hasTools;
        ClaimMainThread();
        NetworkService.Reset();
        (lostCalls, lastTap) = (Unended, default);
        // The server would render these images in the same process, which takes long.
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        CanvasManager.Browse = static _ => { };
        (Folders.Data, Folders.Cache) = (Path.Combine(folder, "data"), Path.Combine(folder, "cache"));
        // Settings of an earlier test may still be in memory, including the language.
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        GameRandom.Shared = new SteadyDice();
        Server = StartServer("server");
        NUFManager.SetDisableNUF(!isLed);
        Begin();
    }

    /// Adds routes to the server, or replaces existing ones.
    protected virtual void AddRoutes(Microsoft.AspNetCore.Routing.IEndpointRouteBuilder server) { }

    /// Starts a server. Each name has a database of its own, and so other players.
    protected LocalServer StartServer(string name, int port = 0)
    {
        var started = LocalServer.Start(port, Path.Combine(folder, $"{name}.sqlite"), AddRoutes, TestFolder.Content);
        EnvironmentSettings.OwnServer = started.Address;
        return Server = started;
    }

    /// Runs the function within a transaction on the server's database.
    protected T InDatabase<T>(Func<Database, T> work)
    {
        using var turn = Server.Data.Begin();
        var found = work(Server.Data);
        turn.Commit();
        return found;
    }

    protected static void Begin()
    {
        DomainEvents.EventObserver = new Joining();
        Bootstrap.Begin();
        Arrive();
    }

    /// Restarts the game for the same player, with a connection to the server that fails when the test says so.
    protected BadLine BeginOnBadLine(string? dropsResponsesOf = null, bool once = false)
    {
        End();
        var line = new BadLine(() => Server.Address) { DropsResponsesOf = dropsResponsesOf, DropsOnce = once };
        EnvironmentSettings.OwnServer = line.Entrance.Url;
        Begin();
        return line;
    }

    /// Waits for the first screen. New players accept the terms of service and consent to data collection.
    protected static void Arrive()
    {
        Until(static () =>
        {
            var canvas = CanvasManager.Instance;
            canvas?.TopScreen?.Below<TermsOfServiceLayout>()?.OnAccept();
            if (canvas?.TopPopup?.Get<GDPRPopup>() is { IsAnimating: false } consent) consent.OnAcceptPressed();
            if (canvas?.TopPopup?.Get<OptNotificationMessagePopup>() is { IsAnimating: false } question) question.OnClosePressed();
            return Engine.IsRunning && canvas?.IsTopScreen(Screens.LandingScreen) == true;
        });
        // With a short timeout, a busy machine would look like a lost connection.
        NetworkService.NetworkTimeoutSeconds = 30;
    }

    /// Reads the message that the player's account is gone, and starts with a new one.
    protected static void ArriveAnew()
    {
        Until(static () =>
        {
            var canvas = Engine.IsLoaded ? CanvasManager.Instance : null;
            canvas?.TopScreen?.Below<TermsOfServiceLayout>()?.OnAccept();
            return canvas?.TopPopup?.AllBelow<Label>().Any(static label => label.Text == "A new beginning") == true;
        });
        Tap(StringConstants.Ok);
        Arrive();
    }

    /// Ends the game as if the window was closed. Pending data is written to the disk.
    protected static void End()
    {
        LocalStorage.FlushFlags();
        if (KinloftServices.IsInitialized) KinloftServices.ShutDown();
        CorrowinSdk.End();
        Engine.IsRunning = false;
        foreach (var one in Scene.Roots.ToArray()) one.DestroyNow();
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        Package.ClearPendingLoads();
        ConfigService.Config.Clear();
        ConfigService.IsLoaded = false;
    }

    /// Opens a screen, and returns it once its animation has ended.
    protected static T Show<T>(object? data = null) where T : Panel
    {
        Canvas.Transition(typeof(T).Name, data);
        Until(static () => Canvas.TopScreen?.Get<T>() is { IsAnimating: false });
        return Canvas.TopScreen!.Get<T>()!;
    }

    /// Taps the view with this name or text, once it stands still.
    protected static void Tap(string name) => TapOnceStill(() => UiLocator.Find(name), $"\"{name}\" can be tapped");

    /// Taps a view, once it stands still and nothing covers it.
    protected static void Tap(Component on) => Tap(on.Object);

    /// <inheritdoc cref="Tap(Component)"/>
    protected static void Tap(SceneObject on) => TapOnceStill(() => UiLocator.IsOnTop(on) ? on : null, $"{on.Name} can be tapped");

    static void TapOnceStill(Func<SceneObject?> find, string what)
    {
        SceneObject? found = null;
        Vector2 place = default;
        Until(() =>
        {
            var before = place;
            if (CanvasManager.Top?.Get<Panel>() is { IsAnimating: true } || (found = find()) is null) return false;
            place = found.Rectangle!.WorldArea.Center;
            return Vector2.Distance(before, place) < 2 && (found == lastTap.On || !IsTooSoon(place));
        }, what);
        Finger.Tap(found!);
        lastTap = (found, place, Loop.UnscaledNow);
    }

    /// Whether the game would ignore a tap here as a double tap, because it would hit something that the last tap has opened.
    static bool IsTooSoon(Vector2 place) => lastTap.On is not null && Vector2.Distance(place, lastTap.Place) < 40 && Pointers.IsSecondTap(lastTap.Time);

    /// Hands in a good garden for a challenge that is open now.
    private protected Challenge EnterChallenge(Challenge? wanted = null)
    {
        var (challenge, sent) = SendGarden(wanted);
        Assert.Null(Answer(sent).Error);
        return challenge;
    }

    /// Submits a good garden without waiting for the response.
    private protected (Challenge Challenge, Task<Response<SubmitEntryResponse>> Sent) SendGarden(Challenge? challenge = null)
    {
        challenge ??= Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily);
        int[] items = Device.Design(Server, AuthServices.UserId, challenge);
        var garden = new EntryData { EventId = challenge.Id, Items = [.. items], Users = [.. items.Select(static _ => 0)] };
        return (challenge, ChallengeServices.SubmitChallenge(garden, debitItems: false));
    }

    /// Waits until the push connection is open and the game has been told of it, which takes a moment longer. The game then fetches what it may have missed.
    protected static void UntilConnected() => Until(static () => DomainEvents.EventObserver is not Joining { IsTold: false }
        && CommonServiceFactory.GetService<PusherService>() is { IsConnected: true } pushes
        && pushes.Channels.Values.Any() && pushes.Channels.Values.All(static entry => entry.Channel is { IsSubscribed: true }));

    sealed class Joining : IDomainEventObserver
    {
        public bool IsTold { get; private set; }
        public void OnRaise<T>(T args) => IsTold |= args is UserChannelJoinedEvent;
        public void OnHandle<T>(IDomainEventHandler<T> handler, T args) { }
    }

    /// Waits for the push connection, and for the inventory that the game fetches after connecting.
    protected static void UntilCaughtUp()
    {
        UntilConnected();
        Frames(10);
        Answer(UserServices.GetWallet());
    }

    /// Steps frames until the request has ended, and returns its response.
    protected static T Answer<T>(Task<T> call)
    {
        Until(() => call.IsCompleted);
        return call.Result;
    }

    /// Like StageTest.Complete, but time stands still during requests, so that none times out.
    protected static new T Complete<T>(Task<T> task) => Answer(task);

    /// <inheritdoc cref="Complete{T}(Task{T})"/>
    protected static new void Complete(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// Steps frames until the condition is true. Fails after 120 seconds of game time, but not before 15 real seconds, which files and push messages may need.
    protected static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        var others = new SpinWait();
        double end = Loop.UnscaledNow + 120;
        for (Step(1 / 60.0); !condition(); Step(1 / 60.0))
        {
            if (Loop.UnscaledNow > end && patience.Elapsed.TotalSeconds > 15) Assert.Fail($"It never came true that {what}. {Describe()}");
            // Gives threads that download and decode a chance to run.
            others.SpinOnce();
        }
    }

    /// Like StageTest.Frames, but time stands still during requests.
    protected static new void Frames(int count, double seconds = 1 / 60.0)
    {
        for (int i = 0; i < count; i++)
            while (!Step(seconds)) Thread.Yield();
    }

    /// Steps a frame, and returns whether time has passed. It stands still during requests, so that none times out on a slow machine, but no longer than 20
    /// real seconds for a request that gets no response.
    static bool Step(double seconds)
    {
        var calls = WebRequest.Count;
        if (calls != seenCalls) sinceCall.Restart();
        seenCalls = calls;
        bool isWaiting = IsCalling && Unended - lostCalls > FaultyServer.Held;
        if (isWaiting && sinceCall.Elapsed.TotalSeconds > 20)
        {
            lostCalls = Unended - FaultyServer.Held;
            isWaiting = false;
        }
        Loop.Step(isWaiting ? 0 : seconds);
        return !isWaiting;
    }

    static string Describe() => $"""
        There is {CanvasManager.Top?.Name} on {CanvasManager.Instance?.TopScreen?.Name}.
        It says: {string.Join(" | ", CanvasManager.Top?.AllBelow<Label>().Select(static label => label.PlainText).Where(static text => text.Length > 0) ?? [])}
        One can tap: {string.Join(", ", UiLocator.Pressable().Select(static one => one.Name).Distinct())}
        """;

    public override void Dispose()
    {
        End();
        Server.Dispose();
        // Pending requests still write files, and the next test would count them as its own.
        SpinWait.SpinUntil(static () => !IsCalling, TimeSpan.FromMinutes(1));
        // Requests of later tests wait until their own player has signed in.
        NetworkService.Reset();
        AuthServices.Reset();
        NetworkService.BuildDefaultQueryParameters(null);
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
