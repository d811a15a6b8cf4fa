namespace Hollyrest;

/// The results of a garden are heard in the profile, and stop with it.
public class ProfileAudioController : Component
{
    const int Results = 23812;

    SoundSource? challengeResultSource;

    public override void OnCreate()
    {
        challengeResultSource = AudioControllerUtils.CreateAudioSource(Object, "UIAudioSource", "challengeResultAudio");
        this.Listen(AudioEvent.OnChallengeResults, () => { if (challengeResultSource is not null) Engine.Get<AudioManager>()?.Play(Results, challengeResultSource); });
    }
}
