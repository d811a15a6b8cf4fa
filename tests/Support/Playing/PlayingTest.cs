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

/// The whole game as a player has it: booted, signed in, and before a server of its own.
public abstract partial class PlayingTest : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    protected LocalServer Server { get; private set; }
    protected static CanvasManager Canvas => CanvasManager.Instance!;

    /// Calls of earlier tests that nobody will answer any more.
    static int lostCalls;

    static (int, int) seenCalls;
    static readonly System.Diagnostics.Stopwatch sinceCall = System.Diagnostics.Stopwatch.StartNew();

    static (SceneObject? On, Vector2 Place, double Time) lastTap;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    protected static bool IsCalling => Unended > (lostCalls = Math.Min(lostCalls, Unended));

    /// The tutorial leads only those who come to see it. Without the developers' tools, it is the players' game.
    protected PlayingTest(bool isLed = false, bool hasTools = true)
    {
        Product.IsDebugBuild = hasTools;
        TakeOver();
        NetworkService.Reset();
        (lostCalls, lastTap) = (Unended, default);
        // The server would draw them in the same process, which takes long.
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        CanvasManager.Browse = static _ => { };
        (Folders.Data, Folders.Cache) = (Path.Combine(folder, "data"), Path.Combine(folder, "cache"));
        // Those of an earlier test may still be in memory, with its language.
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        Luck.Dice = new SteadyDice();
        Server = StartServer("server");
        NUFManager.SetDisableNUF(!isLed);
        Begin();
    }

    /// What the server doesn't have yet.
    protected virtual void AddRoutes(Microsoft.AspNetCore.Routing.IEndpointRouteBuilder server) { }

    /// One with other players, when it has another name.
    protected LocalServer StartServer(string name, int port = 0)
    {
        var started = LocalServer.Start(port, Path.Combine(folder, $"{name}.sqlite"), AddRoutes, TestFolder.Content);
        EnvironmentSettings.OwnServer = started.Address;
        return Server = started;
    }

    /// What the server keeps is read and changed between two of its answers.
    protected T InStore<T>(Func<Database, T> work)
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

    /// The same player, from now on with trouble between the game and its server as the test asks for it.
    protected BadLine BeginOnBadLine(string? swallows = null, bool once = false)
    {
        End();
        var line = new BadLine(() => Server.Address) { Swallows = swallows, SwallowsOnce = once };
        EnvironmentSettings.OwnServer = line.Entrance.Url;
        Begin();
        return line;
    }

    /// On the first screen. New players accept the terms, and that the game remembers what they do.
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
        // A busy machine isn't a lost connection.
        NetworkService.NetworkTimeoutSeconds = 30;
    }

    /// Whose account is gone reads so before the game begins.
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

    /// As when the player closes the window: what was to be kept is on the disk.
    protected static void End()
    {
        LocalStorage.SaveHeldFlags();
        if (KinloftServices.IsInitialized) KinloftServices.ShutDown();
        CorrowinSdk.End();
        Engine.IsRunning = false;
        foreach (var one in Scene.Roots.ToArray()) one.DestroyNow();
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        Package.AbandonAll();
        ConfigService.Config.Clear();
        ConfigService.IsLoaded = false;
    }

    /// Opens a screen, and gives it once it has arrived.
    protected static T Show<T>(object? data = null) where T : Panel
    {
        Canvas.Transition(typeof(T).Name, data);
        Until(static () => Canvas.TopScreen?.Get<T>() is { IsAnimating: false });
        return Canvas.TopScreen!.Get<T>()!;
    }

    /// Taps what a player finds by this name or these words, once it stands still.
    protected static void Tap(string name) => TapOnceStill(() => Eyes.Find(name), $"\"{name}\" can be tapped");

    /// A thing that the test knows itself, once it stands still and nothing lies above it.
    protected static void Tap(Component on) => Tap(on.Object);

    /// <inheritdoc cref="Tap(Component)"/>
    protected static void Tap(SceneObject on) => TapOnceStill(() => Eyes.IsOnTop(on) ? on : null, $"{on.Name} can be tapped");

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

    /// What the last tap has brought under the finger, a player looks at first: the game drops the second tap of whoever is in a hurry.
    static bool IsTooSoon(Vector2 place) => lastTap.On is not null && Vector2.Distance(place, lastTap.Place) < 40 && Pointers.IsSecondTap(lastTap.Time);

    /// Hands in a good garden for a challenge that is open now.
    private protected Challenge EnterChallenge(Challenge? wanted = null)
    {
        var (challenge, sent) = SendGarden(wanted);
        Assert.Null(Answer(sent).Error);
        return challenge;
    }

    /// The same, while the answer is still on its way.
    private protected (Challenge Challenge, Task<Response<SubmitEntryResponse>> Sent) SendGarden(Challenge? challenge = null)
    {
        challenge ??= Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily);
        int[] items = Device.Design(Server, AuthServices.UserId, challenge);
        var garden = new EntryData { EventId = challenge.Id, Items = [.. items], Users = [.. items.Select(static _ => 0)] };
        return (challenge, ChallengeServices.SubmitChallenge(garden, debitItems: false));
    }

    /// The server can call on the player from now on. The game hears of that a moment later, and asks for what it may have missed.
    protected static void UntilJoined() => Until(static () => DomainEvents.EventObserver is not Joining { IsTold: false }
        && CommonServiceFactory.GetService<PusherService>() is { IsConnected: true } pushes
        && pushes.Channels.Values.Any() && pushes.Channels.Values.All(static entry => entry.Channel is { IsSubscribed: true }));

    sealed class Joining : IDomainEventObserver
    {
        public bool IsTold { get; private set; }
        public void OnRaise<T>(T args) => IsTold |= args is PushesBeginEvent;
        public void OnHandle<T>(IDomainEventHandler<T> handler, T args) { }
    }

    /// And knows what the player owns, which it asks once more on that occasion.
    protected static void UntilCaughtUp()
    {
        UntilJoined();
        Frames(10);
        Answer(UserServices.GetWallet());
    }

    /// What a call to the server brings.
    protected static T Answer<T>(Task<T> call)
    {
        Until(() => call.IsCompleted);
        return call.Result;
    }

    /// As in other tests, but no call times out meanwhile.
    protected static new T Complete<T>(Task<T> task) => Answer(task);

    /// <inheritdoc cref="Complete{T}(Task{T})"/>
    protected static new void Complete(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// Gives up after two minutes of the game's time, which are short, and some of everybody's, in which files and pushes arrive.
    protected static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        var others = new SpinWait();
        double end = Loop.UnscaledNow + 120;
        for (Step(1 / 60.0); !condition(); Step(1 / 60.0))
        {
            if (Loop.UnscaledNow > end && patience.Elapsed.TotalSeconds > 15) Assert.Fail($"It never came true that {what}. {Describe()}");
            // Threads that fetch and decode need their turn.
            others.SpinOnce();
        }
    }

    /// As in other tests, but the server's answers take none of that time.
    protected static new void Frames(int count, double seconds = 1 / 60.0)
    {
        for (int i = 0; i < count; i++)
            while (!Step(seconds)) Thread.Yield();
    }

    /// Time passes only while no call is under way: none times out on a slow machine. One that nobody answers can't hold it up for ever.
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
        One can tap: {string.Join(", ", Eyes.Pressable().Select(static one => one.Name).Distinct())}
        """;

    public override void Dispose()
    {
        End();
        Server.Dispose();
        // They still write files, and the next test would take them for its own.
        SpinWait.SpinUntil(static () => !IsCalling, TimeSpan.FromMinutes(1));
        // Views that ask something in later tests wait for a player of their own.
        NetworkService.Reset();
        AuthServices.Reset();
        NetworkService.BuildDefaultQueryParameters(null);
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
