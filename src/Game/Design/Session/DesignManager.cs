using System.Globalization;
using System.Runtime.ExceptionServices;
using System.Text.Json;

namespace Hollyrest;

/// Manages the garden that the player designs for a challenge: opens it, applies changes, saves it on the device, and submits it. Only one is open at a time.
public partial class DesignManager : Component
{
    internal const string Designs = "designs";

    /// The scene that is being loaded, and its package; null if there is none.
    string? awaitedScene;
    Package? scenePackage;

    Task saving = Task.CompletedTask;

    public DesignData? DesignData { get; private set; }

    /// Source of borrowed items. The social features set it, so that this class doesn't depend on them.
    public IFriendsItems? Friends { get; set; }

    /// Set by CoopManager, so that this class doesn't depend on it.
    public ICoopEvent? CoopEvent { get; set; }

    public static bool IsInsideChallenge => CanvasManager.Instance?.IsTopScreen<DesignScreen>() == true;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, Revalidate);
        this.Listen(GameEvent.OnClubInventoryChanged, Revalidate);
        this.Listen(DesignEvent.OnSpawnerPressed, HandleOnSpawnerPressed);
        this.Listen(SceneEvent.OnItemLoaded, OnItemLoadedHandler);
        if (BuildSettings.IsDebugBuild) new DesignDebugTools(this).Add();
    }

    public override void OnDestroy()
    {
        DestroyScene();
        saving.Wait();
    }

    // ---- entering ----

    public async Task TryEnterChallenge(ChallengeData? challenge)
    {
        if (challenge is null)
        {
            Log.LogError("Cannot enter a null challenge");
            return;
        }
        try { await LoadScene(challenge.Scene, new(challenge)); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            throw;
        }
    }

    /// Loads a garden's scene and opens the design in it, unless the player has moved on to something else meanwhile.
    public async Task LoadScene(string? scene, DesignData design)
    {
        if (string.IsNullOrEmpty(scene) || Engine.Get<AssetManager>()?.GetChallenge(scene) is not { } package)
        {
            Log.LogError("no scene " + design);
            return;
        }
        (awaitedScene, scenePackage) = (scene, package);
        bool wasSubmitted = ChallengeUtils.IsSubmitted(design.ChallengeData);
        SpawnerSpawnAnimation.ReadAll();
        // The work is spread over several frames, as a single one would stutter.
        await Wait.Seconds(0);
        CanvasManager.Instance?.PrepareScreen(nameof(DesignScreen));
        // Race condition: scenePackage changes if the player cancels, or enters another garden, while this one is loading.
        await Wait.Until(() => package.IsDone || !ReferenceEquals(scenePackage, package));
        CanvasManager.Instance?.PrepareScreen(nameof(DesignScreen), package.Data);
        await Wait.Seconds(0);
        if (!this.Exists() || !ReferenceEquals(scenePackage, package)) return;
        if (package.Exception is { } failure)
        {
            StopEntering();
            ExceptionDispatchInfo.Throw(failure);
        }
        // A pending submission of this garden may have been confirmed while the garden was loading.
        if (!wasSubmitted && ChallengeUtils.IsSubmitted(design.ChallengeData))
        {
            StopEntering();
            return;
        }
        EventManager.Invoke(NUFEvent.ChallengeEnterPressed);
        if (CreateGarden(package.Data as SceneObject, design) is not { } open)
        {
            StopEntering();
            return;
        }
        EventManager.Invoke(AnalyticsEvent.OnChallengeLoadingComplete, (package, design.ChallengeData));
        // The previous screen stays visible during the transition, and the new garden must not show behind it yet. Coming from another garden, there is no such
        // screen.
        if (CanvasManager.Instance is { ScreensCount: > 0 } canvas)
        {
            canvas.PrepareScreen(nameof(DesignScreen), design);
            design.SceneData.Camera?.Enabled = false;
            CollectGarbage(0);
            await DesignScreen.PlayCardTransition(design.ChallengeData.Id);
            if (!this.Exists() || DesignData != design) return;
            if (!ReferenceEquals(scenePackage, package))
            {
                DestroyScene();
                return;
            }
            design.SceneData.Camera?.Enabled = true;
        }
        StopEntering();
        open();
        EventManager.Invoke(SceneEvent.OnSceneLoaded, design.SceneData);
        EventManager.Invoke(AudioEvent.OnSceneLoaded);
        await Wait.Seconds(0);
        CollectGarbage(1);
    }

    /// Collects the garbage of loading between two frames, so that no collection interrupts the opening of the garden or the first selection.
    /// It runs on a background thread, because it would block while another collection is running.
    static void CollectGarbage(int generation) => _ = Task.Run(() => GC.Collect(generation));

    /// Cancels entering a garden, so that it doesn't open after the player has moved on.
    public void StopEntering() => (awaitedScene, scenePackage) = (null, null);

    public void SpawnLoadedSceneTemplate(SceneObject? template, DesignData design) => CreateGarden(template, design)?.Invoke();

    /// Creates the garden from its template and loads the saved design. Returns the action that opens the screen, or null after a failure.
    Action? CreateGarden(SceneObject? template, DesignData design)
    {
        // The previous garden is destroyed, so its screen can't stay on the back stack.
        if (IsInsideChallenge) CanvasManager.Instance!.ClearScreenStack();
        DestroyScene();
        if (template is null) return null;
        try
        {
            design.SceneData = CreateUtils.AddChild(null, template).GetOrAdd<SceneData>();
            design.EntryData = new(design.SceneData) { EventId = design.ChallengeData.Id };
            DesignData = design;
            DesignDebugTools.AddForGarden();
            hints.Clear();
            if (!NUFManager.IsDesignLoadingDisabled && !LoadEntryData(design.EntryData)) Hint(StringConstants.Challenges.GardenHasChanged);
            UpdateDesign();
            if (isGreyrenderEnabled || design.SceneData.IsGreyrender) design.SceneData.Object.GetOrAdd<GreyrenderController>().ToggleGreyrender(true);
            return Transition;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    void Transition() => CanvasManager.Instance?.Transition(nameof(DesignScreen), DesignData, _ =>
    {
        foreach (string hint in hints) EventManager.Invoke(DesignEvent.OnShowHint, hint);
        hints.Clear();
    });

    /// Hints to show once the garden has opened.
    readonly List<string> hints = [];

    void Hint(string text)
    {
        if (IsInsideChallenge) EventManager.Invoke(DesignEvent.OnShowHint, text);
        else hints.Add(text);
    }

    public void DestroyScene()
    {
        DesignData?.Destroy();
        DesignData = null;
        DesignDebugTools.RemoveForGarden();
        if (Engine.IsRunning) ReportLateSubmissions();
    }

    public bool IsLoaded(ChallengeData challenge) => DesignData is { } design && design.ChallengeData == challenge;
    public bool IsEntering => awaitedScene is not null;
    public bool IsLoading(ChallengeData challenge) => awaitedScene is not null && awaitedScene == challenge.Scene;

    // ---- saved designs ----

    internal static string PathOf(EntryData entry) => $"{Designs}/{entry.EventTable}/{entry.EventId.ToString(CultureInfo.InvariantCulture)}";

    /// Returns false if there is a saved design, but it is unreadable or doesn't fit the garden's slots.
    bool LoadEntryData(EntryData entry)
    {
        // Waits for pending writes, which may be to the same file.
        saving.Wait();
        if (!LocalStorage.GetFile(PathOf(entry), out string text)) return true;
        try { return entry.CopyFrom(EntryData.Deserialize(text)); }
        catch (JsonException exception)
        {
            Log.LogException(exception, $"The design of challenge {entry.EventId} can't be read");
            return false;
        }
    }

    /// Writes in the background, one file after the other, as disk access could block a frame.
    void SaveEntryData()
    {
        if (DesignData?.EntryData is not { } entry) return;
        string path = PathOf(entry), text = entry.Serialize();
        saving = saving.ContinueWith(_ => Save(path, text), TaskScheduler.Default);
    }

    static void Save(string path, string text)
    {
        try { LocalStorage.SaveFile(path, text); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            MainThread.Post(() =>
            {
                Log.LogException(exception, "The design can't be kept");
                LocalStorage.HandleIOException(exception);
            });
        }
    }

    /// A garden without a challenge always starts empty.
    public static DesignData CreateStandaloneDesign(string name, ChallengeData challenge)
    {
        challenge.Name = name;
        DeleteSavedEntryData(new() { EventId = challenge.Id });
        return new(challenge) { IsDebug = true };
    }

    public static void DeleteSavedEntryData(EntryData entry) => LocalStorage.DeleteUserFile(PathOf(entry));

    // ---- queries ----

    /// The item of every filled slot, duplicates included.
    public List<ItemData> GetAllItems() => [.. (DesignData?.EntryData.Items ?? []).Where(static id => id != 0).Select(GetItem).OfType<ItemData>()];

    static ItemData? GetItem(int id) => GlobalData.GameData?.Items[id];

    /// Notes when the player has borrowed something, which blocks further loans until the daily reset.
    static void UpdateBorrowCount(EntryData entry)
    {
        if (entry.Borrowed.Count > 0) GlobalData.UserData?.Profile?.LastBorrowedOn = Time.ToUtcTime(Time.Now);
    }

    /// Whether grey rendering is switched on in the debug menu.
    bool isGreyrenderEnabled;

    public bool IsGreyrenderActive =>
        DesignData is { } design ? design.SceneData.Object.Get<GreyrenderController>() is { IsGreyrender: true } : isGreyrenderEnabled;

    /// Switches grey rendering for the open garden, and for those that are opened later.
    public void ToggleGreyrender(bool active)
    {
        isGreyrenderEnabled = active;
        DesignData?.SceneData.Object.GetOrAdd<GreyrenderController>().ToggleGreyrender(active);
    }
}
