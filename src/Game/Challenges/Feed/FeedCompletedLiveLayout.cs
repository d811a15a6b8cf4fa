namespace Hollyrest;

/// The player has entered every challenge there is: when the next one begins.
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
