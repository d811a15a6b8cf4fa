namespace Hollyrest;

/// Plays the sounds of a garden's results, and stops them when the player leaves the screen.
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

    /// Sound of the last star that was filled in this frame, or 0.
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

    /// If the player skips the result's animation, all stars are filled in one frame. Only the last one is heard then.
    public override void OnUpdate()
    {
        if (star != 0) Engine.Get<AudioManager>()?.Play(star, AudioPlayer.Channel.UI);
        star = 0;
    }
}
