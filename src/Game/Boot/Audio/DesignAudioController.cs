using static Hollyrest.AudioPlayer;

namespace Hollyrest;

/// Plays the ambience of a garden that is being designed, and the sounds of the items in it.
public class DesignAudioController : Component
{
    const int SpawnerPopupSound = 23818;

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnChallengeEntered, OnChallengeEntered);
        this.Listen(AudioEvent.OnItemLoaded, OnItemLoaded);
        this.Listen(AudioEvent.OnSpawnerPopup, static () => Engine.Get<AudioManager>()?.Play(SpawnerPopupSound, Channel.UI));
        this.Listen(AudioEvent.OnSceneExited, OnSceneExited);
    }

    /// The challenge's own sounds go before those of its climate.
    static void OnChallengeEntered()
    {
        if (GlobalData.DesignData?.ChallengeData is not { } challenge || Engine.Get<AudioManager>() is not { } audio) return;
        IAudioData[] sources = [challenge, .. ClimateUtils.GetClimates(challenge.ClimateMask)];
        audio.Play(AudioControllerUtils.SelectSpawn(sources), Channel.DEFAULT);
        audio.Play(AudioControllerUtils.SelectLoop(sources), Channel.AMBIENT);
        // The music controller also sets this snapshot, but only if there is music.
        audio.SetToSnapshot(AudioManager.AudioMode.ChallengeStart);
        EventManager.Invoke(AudioEvent.OnPlayChallengeMusic);
        EventManager.Invoke(AudioEvent.OnSpawnerPopup);
    }

    /// The sources are children of the item, so that its sounds end when it is removed.
    static void OnItemLoaded(object? loaded)
    {
        if (loaded is not Spawner { Instance: { } item } spawner || Engine.Get<AudioManager>() is not { } audio) return;
        foreach (var (i, package) in spawner.AudioPackages.Index())
        {
            bool isLoop = i > 0;
            var source = AudioControllerUtils.CreateAudioSource(item, "ItemAudioSource", isLoop ? "loopAudio" : "spawnAudio");
            if (source is not null) audio.Play(package.Data as SoundClip, source, isLoop);
        }
    }

    static void OnSceneExited()
    {
        Engine.Get<AudioManager>()?.Stop(Channel.AMBIENT);
        EventManager.Invoke(AudioEvent.OnPlayMenuMusic);
    }
}
