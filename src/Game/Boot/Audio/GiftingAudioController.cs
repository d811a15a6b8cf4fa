namespace Hollyrest;

/// Gifts and the wheel that they are won on.
public class GiftingAudioController : Component
{
    static readonly Dictionary<AudioEvent, int> sounds = new()
    {
        [AudioEvent.OnTicketThresholdReached] = 23813,
        [AudioEvent.OnWheelRewardShown] = 24813,
        [AudioEvent.OnWheelHeroPetalWon] = 26111,
        [AudioEvent.OnWheelSummaryShown] = 24814,
    };

    /// From the quickest to the slowest.
    const int FirstTick = 32651;

    public override void OnCreate()
    {
        foreach (var (heard, id) in sounds) this.Listen(heard, () => Play(id));
        this.Listen(AudioEvent.OnWheelSpinnerClick, slowness => Play(FirstTick + (slowness is int steps ? steps : 0)));
    }

    static void Play(int id) => Engine.Get<AudioManager>()?.Play(id, AudioPlayer.Channel.UI);
}
