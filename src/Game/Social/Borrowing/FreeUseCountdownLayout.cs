namespace Hollyrest;

/// Counts down until the player can borrow again.
public class FreeUseCountdownLayout : Layout
{
    readonly Label timeLabel = null!;

    long endTime;
    bool timedOut;

    /// Takes the time in unix seconds.
    public override void SetData(object? data)
    {
        base.SetData(data);
        (endTime, timedOut) = (data as long? ?? 0, false);
        ShowTime();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        ShowTime();
        if (timedOut || Time.Now < endTime) return;
        timedOut = true;
        EventManager.Invoke(GameEvent.OnFreeUseCountdownEnded);
    }

    void ShowTime() => timeLabel.Text = TextFormat.ToRemainingTime(endTime);
}
