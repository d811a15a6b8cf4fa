using System.Globalization;
using System.Runtime.ExceptionServices;
using System.Text.Json;

namespace Hollyrest;

/// The garden that the player designs: one at a time, for a challenge, and kept on the device after every change.
public partial class DesignManager : Component
{
    internal const string Designs = "designs";

    /// The garden that is on its way, and its package.
    string? awaitedScene;
    Package? scenePackage;

    Task saving = Task.CompletedTask;

    public DesignData? DesignData { get; private set; }

    /// Set by whoever knows the player's friends.
    public IFriendsItems? Friends { get; set; }

    /// Set by whoever runs the events that teams play.
    public ICoopEvent? CoopEvent { get; set; }

    public static bool IsInsideChallenge => CanvasManager.Instance?.IsTopScreen<DesignScreen>() == true;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, CheckAgain);
        this.Listen(GameEvent.OnClubInventoryChanged, CheckAgain);
        this.Listen(DesignEvent.OnSpawnerPressed, HandleOnSpawnerPressed);
        this.Listen(SceneEvent.OnItemLoaded, OnItemLoadedHandler);
        if (BuildSettings.IsDebugBuild) new DesignTools(this).Add();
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

    /// Opens the design in its garden once that is loaded, unless the player wants another one by then.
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
        // Loading, the screen, its garden and their opening would hold up one frame together.
        await Wait.Seconds(0);
        CanvasManager.Instance?.PrepareScreen(nameof(DesignScreen));
        // Whoever has gone on meanwhile may want to enter another one before this is there.
        await Wait.Until(() => package.IsDone || !ReferenceEquals(scenePackage, package));
        CanvasManager.Instance?.PrepareScreen(nameof(DesignScreen), package.Data);
        await Wait.Seconds(0);
        if (!this.Exists() || !ReferenceEquals(scenePackage, package)) return;
        if (package.Exception is { } failure)
        {
            StopEntering();
            ExceptionDispatchInfo.Throw(failure);
        }
        // Whoever comes back to a garden on its way may hear only now that it is in.
        if (!wasSubmitted && ChallengeUtils.IsSubmitted(design.ChallengeData))
        {
            StopEntering();
            return;
        }
        EventManager.Invoke(NUFEvent.ChallengeEnterPressed);
        if (PutUp(package.Data as SceneObject, design) is not { } open)
        {
            StopEntering();
            return;
        }
        EventManager.Invoke(AnalyticsEvent.OnChallengeLoadingComplete, (package, design.ChallengeData));
        // Another screen stays for a moment, unless it was the last garden's. The new one isn't to show behind it.
        if (CanvasManager.Instance is { ScreensCount: > 0 } canvas)
        {
            canvas.PrepareScreen(nameof(DesignScreen), design);
            design.SceneData.Camera?.Enabled = false;
            ClearAway(0);
            await DesignScreen.GrowOutOfCard(design.ChallengeData.Id);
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
        ClearAway(1);
    }

    /// What loading has left behind goes between two frames, and not while the garden opens or with the first choice.
    /// A collection that is under way is waited for, but not here.
    static void ClearAway(int generation) => _ = Task.Run(() => GC.Collect(generation));

    /// The player has gone on, and isn't called back by the garden that was on its way.
    public void StopEntering() => (awaitedScene, scenePackage) = (null, null);

    public void SpawnLoadedSceneTemplate(SceneObject? template, DesignData design) => PutUp(template, design)?.Invoke();

    /// Gives what opens its screen, or null when there is no garden.
    Action? PutUp(SceneObject? template, DesignData design)
    {
        // Whoever comes from another garden has no way back into it.
        if (IsInsideChallenge) CanvasManager.Instance!.ClearScreenStack();
        DestroyScene();
        if (template is null) return null;
        try
        {
            design.SceneData = CreateUtils.AddChild(null, template).GetOrAdd<SceneData>();
            design.EntryData = new(design.SceneData) { EventId = design.ChallengeData.Id };
            DesignData = design;
            DesignTools.AddForGarden();
            hints.Clear();
            if (!NUFManager.IsDesignLoadingDisabled && !LoadEntryData(design.EntryData)) Hint(StringConstants.Challenges.GardenHasChanged);
            UpdateDesign();
            if (staysGrey || design.SceneData.IsGreyrender) design.SceneData.Object.GetOrAdd<GreyrenderController>().ToggleGreyrender(true);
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

    /// What there is to read once the garden has opened.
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
        DesignTools.RemoveForGarden();
        if (Engine.IsRunning) TellOfEntries();
    }

    public bool IsLoaded(ChallengeData challenge) => DesignData is { } design && design.ChallengeData == challenge;
    public bool IsEntering => awaitedScene is not null;
    public bool IsLoading(ChallengeData challenge) => awaitedScene is not null && awaitedScene == challenge.Scene;

    // ---- what is kept ----

    internal static string PathOf(EntryData entry) => $"{Designs}/{entry.EventTable}/{entry.EventId.ToString(CultureInfo.InvariantCulture)}";

    /// False when there is a design that doesn't fit the garden any more.
    bool LoadEntryData(EntryData entry)
    {
        // The last change may still be on its way to the disk.
        saving.Wait();
        if (!LocalStorage.GetFile(PathOf(entry), out string text)) return true;
        try { return entry.CopyFrom(EntryData.Deserialize(text)); }
        catch (JsonException exception)
        {
            Log.LogException(exception, $"The design of challenge {entry.EventId} can't be read");
            return false;
        }
    }

    /// One after the other, beside the frames: a disk takes its time.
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
    public static DesignData BeginAlone(string name, ChallengeData challenge)
    {
        challenge.Name = name;
        DeleteSavedEntryData(new() { EventId = challenge.Id });
        return new(challenge) { IsDebug = true };
    }

    public static void DeleteSavedEntryData(EntryData entry) => LocalStorage.DeleteUserFile(PathOf(entry));

    // ---- what others ask ----

    /// Those that stand in the garden, once for each slot.
    public List<ItemData> GetAllItems() => [.. (DesignData?.EntryData.Items ?? []).Where(static id => id != 0).Select(GetItem).OfType<ItemData>()];

    static ItemData? GetItem(int id) => GlobalData.GameData?.Items[id];

    /// From now on the player has to wait for tomorrow, if anything was borrowed. The server says when that is.
    static void UpdateBorrowCount(EntryData entry)
    {
        if (entry.Borrowed.Count > 0) GlobalData.UserData?.Profile?.LastBorrowedOn = Time.ToUtcTime(Time.Now);
    }

    /// Switched on by hand.
    bool staysGrey;

    public bool IsGreyrenderActive =>
        DesignData is { } design ? design.SceneData.Object.Get<GreyrenderController>() is { IsGreyrender: true } : staysGrey;

    /// Stays for the gardens that are opened from then on.
    public void ToggleGreyrender(bool active)
    {
        staysGrey = active;
        DesignData?.SceneData.Object.GetOrAdd<GreyrenderController>().ToggleGreyrender(active);
    }
}
