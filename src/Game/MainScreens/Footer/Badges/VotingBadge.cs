namespace Hollyrest;

/// Badge of the voting tab: number of challenges in voting that the player has entered, but not voted on yet.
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
