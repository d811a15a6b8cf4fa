namespace Hollyrest;

/// The results of a garden are heard where they show, and stop when the player leaves.
public class ProfileAudioController : Component
{
    const int Results = 23812;

    SoundSource? challengeResultSource;

    public override void OnCreate()
    {
        challengeResultSource = AudioControllerUtils.CreateAudioSource(Engine.Get<AudioManager>()!.Player.Object, "UIAudioSource", "challengeResultAudio");
        this.Listen(EngineEvent.OnScreenChanging, () => challengeResultSource?.Stop());
        this.Listen(AudioEvent.OnChallengeResults, () =>
        {
            if (challengeResultSource is not null) Engine.Get<AudioManager>()?.Play(Results, challengeResultSource);
        });
    }
}
