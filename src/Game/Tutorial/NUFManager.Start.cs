namespace Hollyrest;

// What may lead the player from the first screen on.
public partial class NUFManager
{
    static readonly List<NUFFlow> onGameLoadedFlows = [];

    public static void RegisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Add(flow);
    public static void UnregisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Remove(flow);

    public static void SetDisableNUF(bool b) => DisableNUF = b;

    public bool HasCompletedChallenge(int challengeID) => ChallengeUtils.IsSubmitted(challengeID);
}
