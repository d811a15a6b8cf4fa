namespace Hollyrest;

/// The results of a garden are heard where they show, and stop when the player leaves.
public class ProfileAudioController : Component
{
    const int Results = 23812;

    static readonly Dictionary<AudioEvent, int> stars = new()
    {
        [AudioEvent.OnCallScoreStarThree] = 23811,
        [AudioEvent.OnCallScoreStarFour] = 24818,
        [AudioEvent.OnCallScoreStarFive] = 24819,
    };

    SoundSource? challengeResultSource;

    /// What the last star is about to sound like; 0 when none has filled.
    int star;

    public override void OnCreate()
    {
        challengeResultSource = AudioControllerUtils.CreateAudioSource(Engine.Get<AudioManager>()!.Player.Object, "UIAudioSource", "challengeResultAudio");
        this.Listen(EngineEvent.OnScreenChanging, () => challengeResultSource?.Stop());
        this.Listen(AudioEvent.OnChallengeResults, () =>
        {
            if (challengeResultSource is not null) Engine.Get<AudioManager>()?.Play(Results, challengeResultSource);
        });
        foreach (var (filled, sound) in stars) this.Listen(filled, () => star = sound);
    }

    /// Whoever taps through a result fills all stars at once, and hears the highest alone.
    public override void OnUpdate()
    {
        if (star != 0) Engine.Get<AudioManager>()?.Play(star, AudioPlayer.Channel.UI);
        star = 0;
    }
}
