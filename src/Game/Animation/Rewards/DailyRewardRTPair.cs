namespace Hollyrest;

/// A part of the daily reward's button, and the marker of where it goes once the reward is claimed.
public sealed class DailyRewardRTPair
{
    public Rectangle ActiveRT { get; set; } = null!;
    public Rectangle ClaimedRT { get; set; } = null!;

    public RTState ActiveInitialState { get; private set; }
    public RTState ClaimedInitialState { get; private set; }

    public void SaveInitialStates() => (ActiveInitialState, ClaimedInitialState) = (RTState.Of(ActiveRT), RTState.Of(ClaimedRT));

    public void LoadInitialStates()
    {
        ActiveInitialState.Set(ActiveRT);
        ClaimedInitialState.Set(ClaimedRT);
    }
}
