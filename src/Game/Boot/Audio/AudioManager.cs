using static Hollyrest.AudioPlayer;

namespace Hollyrest;

/// Plays every sound of the game, as loud as the player wants it.
public partial class AudioManager : Component
{
    /// Sources that are playing. Their clips are released when they have ended.
    readonly List<SoundSource> playing = [];

    /// Latest request of each source that is still loading. Race: a file that takes longer than a later one is ignored.
    readonly Dictionary<SoundSource, int> requests = [];
    int lastRequestId;

    /// Sounds that were requested on the UI channel in this frame. Playing the same one twice would only make it louder.
    readonly HashSet<int> requestedThisFrame = [];

    AudioPlayer? player;

    /// Snapshots of the mixer.
    public enum AudioMode
    {
        MenuStart,
        Menu,
        ChallengeStart,
        Challenge,
    }

    public AudioPlayer Player => player.Exists() ? player : player = new SceneObject(nameof(AudioPlayer)) { Persistent = true }.Add<AudioPlayer>();

    public override void OnCreate() => this.Listen(EngineEvent.OnDataLoaded, Prepare);

    public override void OnDestroy()
    {
        if (player.Exists()) player.Object.Destroy();
    }

    /// The player's own volumes are known only now.
    void Prepare()
    {
        Player.SetSfxMixerVolume(SfxVolume);
        Player.SetMusicMixerVolume(MusicVolume);
        SaveDefaultVolumes();
        CheckSavedEnableFlags();
        SetToSnapshot(AudioMode.Menu);
        LoadAudioClips();
    }

    void LoadAudioClips()
    {
        if (!ConfigEnabled) return;
        var ofItems = (GlobalData.GameData?.Categories ?? []).SelectMany(static category => category.AudioSpawnIds.Concat(category.AudioLoopIds));
        AudioControllerUtils.AddToAudioQueue([.. AudioConstants.RewardTypeIds, .. ofItems, .. AudioConstants.NurturePhaseId, .. AudioConstants.MiscPreloadSfx]);
    }

    /// Fades the mixer to a snapshot, in a time that depends on it.
    public void SetToSnapshot(AudioMode mode) => Player.UpdateSnapshot(mode.ToString(), mode switch
    {
        AudioMode.MenuStart => AudioConstants.MenuStartFadeTime,
        AudioMode.Menu => AudioConstants.MenuFadeTime,
        AudioMode.ChallengeStart => AudioConstants.ChallengeStartFadeTime,
        _ => AudioConstants.ChallengeFadeTime,
    });

    // ---- playing ----

    /// Plays a sound by its content id; 0 is none. On the ambient channel, the previous sound stops even if there is no new one.
    public void Play(int id, Channel channel)
    {
        if (!ConfigEnabled) return;
        if (channel == Channel.AMBIENT) Stop(channel);
        if (id != 0 && IsOn(channel) && (channel != Channel.UI || requestedThisFrame.Add(id))) Load(id, Player[channel]);
    }

    public void Play(int id, SoundSource source)
    {
        if (id != 0 && ConfigEnabled && IsOn(Channel.DEFAULT)) Load(id, source);
    }

    public void Play(SoundClip? clip, Channel channel, bool looping)
    {
        if (!ConfigEnabled) return;
        if (channel == Channel.AMBIENT) Stop(channel);
        if (clip is not null && IsOn(channel)) Play(clip, Player[channel], looping);
    }

    public void Play(SoundClip? clip, SoundSource source, bool looping)
    {
        if (clip is null || !ConfigEnabled || !IsOn(Channel.DEFAULT)) return;
        source.IsLooping = looping;
        PlayClip(clip, source);
    }

    public void Stop(Channel channel)
    {
        var source = Player[channel];
        requests.Remove(source);
        source.Stop();
    }

    bool IsOn(Channel channel) => AudioEnabled && (channel == Channel.MUSIC ? MusicEnabled : SfxEnabled);

    void Load(int id, SoundSource source)
    {
        Log.LogChannel($"Loading id {id} to {source.Name}, path: {AssetManager.GetPath(id)}", Log.Channel.Audio);
        int request = requests[source] = ++lastRequestId;
        if (Engine.Get<AssetManager>() is { } assets && assets.GetAudioFromId(id, Take) is null) Log.LogError("package was nulled", Log.Channel.Audio);

        void Take(Package package)
        {
            if (requests.GetValueOrDefault(source) != request) return;
            requests.Remove(source);
            if (this.Exists() && source.Exists()) PlayClip(package.Data as SoundClip, source);
        }
    }

    public void PlayClip(SoundClip? clip, SoundSource? source)
    {
        if (clip is null) return;
        source ??= Player.DefaultSource;
        source.Output ??= Player.DefaultSource.Output;
        source.Clip = clip;
        source.Play();
        if (!playing.Contains(source)) playing.Add(source);
    }

    public override void OnUpdate()
    {
        requestedThisFrame.Clear();
        playing.RemoveAll(static source =>
        {
            if (source.Exists() && source.IsPlaying) return false;
            if (source.Exists()) source.Clip = null;
            return true;
        });
    }
}
