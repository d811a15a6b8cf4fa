using System.Collections;
using static Hollyrest.AudioManager;

namespace Hollyrest;

/// Switches between the music of the menus and that of gardens.
public class MusicAudioController : Component
{
    const int ChallengeMusic = 1022, MenuMusic = 1023;

    Routine? snapshotRoutine;

    public override void OnCreate()
    {
        this.Listen(AudioEvent.OnPlayMenuMusic, () =>
            SwitchMusicWithFade(MenuMusic, AudioConstants.MenuFadeTime, AudioMode.MenuStart, AudioMode.Menu));
        this.Listen(AudioEvent.OnPlayChallengeMusic, () =>
            SwitchMusicWithFade(ChallengeMusic, AudioConstants.ChallengeFadeTime, AudioMode.ChallengeStart, AudioMode.Challenge));
        this.Listen(AudioEvent.OnMusicToggle, OnMusicToggle);
        this.Listen(EngineEvent.OnDataLoaded, () => Run(Begin()));
    }

    /// The server may publish its content only after the game has started.
    static IEnumerator Begin()
    {
        yield return Wait.Until(static () => GlobalData.HasData);
        EventManager.Invoke(AudioEvent.OnPlayMenuMusic);
    }

    void OnMusicToggle()
    {
        if (Engine.Get<AudioManager>() is not { } audio) return;
        if (audio.MusicEnabled) EventManager.Invoke(AudioEvent.OnPlayMenuMusic);
        else StopMusic(audio);
    }

    void StopMusic(AudioManager audio)
    {
        snapshotRoutine?.Stop();
        audio.Stop(AudioPlayer.Channel.MUSIC);
    }

    void SwitchMusicWithFade(int collection, float fadeTime, AudioMode startMode, AudioMode endMode)
    {
        if (Engine.Get<AudioManager>() is not { } audio || AudioControllerUtils.SelectFromCollection(collection) is not (not 0 and var music)) return;
        audio.SetToSnapshot(startMode);
        if (!audio.MusicEnabled) return;
        snapshotRoutine?.Stop();
        snapshotRoutine = Run(Switch());

        IEnumerator Switch()
        {
            yield return Wait.Seconds(fadeTime);
            audio.Stop(AudioPlayer.Channel.MUSIC);
            audio.Play(music, AudioPlayer.Channel.MUSIC);
            yield return Wait.Until(() => audio.Player[AudioPlayer.Channel.MUSIC].IsPlaying);
            audio.SetToSnapshot(endMode);
        }
    }
}
