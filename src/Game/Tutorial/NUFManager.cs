namespace Hollyrest;

/// The tutorial, which leads a new player through the first gardens.
public partial class NUFManager : Component
{
    Dictionary<string, NUFFlow> nufflows = [];

    bool isFirstSession;

    public static bool IsFirstSession => Instance is { isFirstSession: true };

    /// Switched off for this run.
    public static bool DisableNUF { get; private set; } = true;

    public override void OnCreate() => StartAnalytics();

    /// Where the first rule stands that the design breaks, or -1.
    public int SubmitFailedRuleIndex { get; private set; } = -1;

    /// True when the tutorial takes the first screen.
    public static bool StartGame() => false;

    public static bool IsNUFChallenge(int challengeID) => false;
    public static bool InNUFChallenge => IsNUFChallenge(GlobalData.DesignData?.ChallengeData.Id ?? 0);
}
