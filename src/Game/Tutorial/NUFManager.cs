using Verrow.Common.Constants;

namespace Hollyrest;

/// The tutorial, which leads a new player through the first gardens.
public partial class NUFManager : Component, ILoadable
{
    bool isFirstSession;

    public static bool IsFirstSession => Instance is { isFirstSession: true };

    public Task? Loadable { get; private set; }

    /// Index of the first rule that the design breaks, or -1.
    public int SubmitFailedRuleIndex { get; private set; } = -1;

    public override void OnCreate()
    {
        // A session that ended while the game was still loading doesn't count as the first one.
        isFirstSession = LocalStorage.IsFirstPlay() || !GetFlag(HasStartedFlag, false);
        if (isFirstSession) SaveFlag(HasStartedFlag, true);
        ListenToGameEvents();
        CurrencyEarnedNotificationAnimation.IsNUF = static () => IsActive("NUFNurture");
        Loadable = LoadManagerAsync();
        AddDebug();
    }

    public override void OnDestroy()
    {
        foreach (var flow in nufflows.Values.Concat(paralellFlows)) flow.Cleanup();
        StopListening();
    }

    // ---- the tutorial's challenges ----

    public NUFChallengeProgression? ChallengeProgression { get; private set; }

    public bool HasCompletedChallenge(int challengeID) => ChallengeProgression?.IsChallengeCompleted(challengeID) == true;

    public static bool IsNUFChallenge(int challengeID) => Instance?.ChallengeProgression?.IsNUFChallenge(challengeID) == true;
    public static bool InNUFChallenge => IsNUFChallenge(GlobalData.DesignData?.ChallengeData.Id ?? 0);

    /// Key such as "NUF3" for a challenge of the tutorial; null for any other.
    public static string? GetChallengeKey(int challengeId) => Instance?.challengeProgressionConfig.GetChallengeKey(challengeId);

    /// Hours from the submission of a tutorial garden to its result; null for any other garden.
    public static int? GetHoursToResult(int challengeId) =>
        GetChallengeKey(challengeId) is { } key ? Instance!.hoursToResult.GetInt(key) : null;

    /// Whether the player can use items in this garden without owning them.
    public static bool HasFreeItems(int challengeId) =>
        Instance is { } own && own.challengeProgressionConfig.NufChallenges.Values.Take(ConstNuf.GardensWithFreeItems).Contains($"{challengeId}");

    // ---- on and off ----

    /// Switched off for this run.
    public static bool DisableNUF { get; private set; }

    public static void SkipNUF() => SetDisableNUF(true);

    public static void SetDisableNUF(bool b)
    {
        DisableNUF = b;
        if (b) Instance?.CloseCurrentNUF();
    }

    public void CloseCurrentNUF()
    {
        (enableFreeItems, disableEntryDataLoad, disableRemoveItems) = (false, false, false);
        EndActiveFlow();
        RefreshFeed();
        Unblock();
    }

    static void RefreshFeed() => CanvasManager.Instance?.TopScreen?.Get<ChallengeFeedScreen>()?.SetDirty();

    NUFContent? tried;

    void AddDebug()
    {
        DebugMenu.AddLabel("NUF/Active", () => activeFlow?.Name ?? "None");
        DebugMenu.AddLabel("NUF/Active Step", () => activeFlow?.ActiveStep?.Name ?? "None");
        DebugMenu.AddLabel("NUF/Active Step Index", () => $"{(activeFlow is null ? 0 : activeFlow.ActiveStep is null ? -1 : activeFlow.CurrentStepIndex)}");
        DebugMenu.AddButton("NUF/Skip NUF", SkipNUF);
        DebugMenu.AddToggle("NUF/Disable NUF", static () => DisableNUF, SetDisableNUF);
        DebugMenu.AddButton("NUF/Set all flags complete", SetAllNufFlagsComplete);
        DebugMenu.AddButton("Delete/NUF Keys", DeleteNUFKeys);
        DebugMenu.AddCommand("lesson", Try);
    }

    /// Runs a single action, written as in a flow's file, in place of the last one.
    void Try(string? action)
    {
        tried?.Cleanup();
        tried = NUFParse.ParseContent(LocalStorage.ParseJsonDictionary(action)) ?? throw new ArgumentException($"\"{action}\" is no action of a lesson");
        tried.ActivateContent();
    }
}
