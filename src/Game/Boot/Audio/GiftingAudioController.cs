namespace Hollyrest;

/// Plays the sounds of gifts and of the prize wheel.
public class GiftingAudioController : Component
{
    static readonly Dictionary<AudioEvent, int> sounds = new()
    {
        [AudioEvent.OnTicketThresholdReached] = 23813,
        [AudioEvent.OnWheelSpinnerClick] = 32651,
        [AudioEvent.OnWheelRewardShown] = 24813,
        [AudioEvent.OnWheelHeroPetalWon] = 26111,
        [AudioEvent.OnWheelSummaryShown] = 24814,
    };

    public override void OnCreate()
    {
        foreach (var (heard, id) in sounds) this.Listen(heard, () => Engine.Get<AudioManager>()?.Play(id, AudioPlayer.Channel.UI));
    }
}
