namespace Hollyrest;

/// Shown when the player has entered all live challenges, with a countdown to the next one.
public class FeedCompletedLiveLayout : Layout
{
    readonly Label timerLabel = null!;

    ChallengeData? next;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref next);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (next is not null) timerLabel.Text = $"{StringConstants.Challenges.NextChallengeIn} {TextFormat.GetTimeRemaining(next.Start)}.";
    }
}
