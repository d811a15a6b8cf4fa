namespace Hollyrest;

/// How many of the player's gardens others are voting on.
public class VotingBadge : TabBadge
{
    public override void OnCreate()
    {
        this.Listen(GameEvent.OnVotesSubmitted, SetDirty);
        this.Listen(EngineEvent.OnScreenChanged, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        Show(VoteManager.IsVotingUnlocked ? Engine.Get<VoteManager>()?.GetEnteredChallengeCount() ?? 0 : 0, GameConstants.Colors.EnabledGreen);
    }
}
