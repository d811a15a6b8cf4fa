using static Hollyrest.AudioPlayer;

namespace Hollyrest;

/// Plays every sound of the game, as loud as the player wants it.
public partial class AudioManager : Component
{
    /// Those that sound. Their clips are let go of when they have ended.
    readonly List<SoundSource> playing = [];

    /// The last request for each source that still waits for its file. Whatever loads longer than its successor comes too late.
    readonly Dictionary<SoundSource, int> requests = [];
    int lastRequest;

    /// On the channel that plays several sounds at a time, in this frame. The same one twice would only be louder.
    readonly HashSet<int> requestedAtOnce = [];

    AudioPlayer? player;

    /// What the mixer is set for.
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
        KeepStartingVolumes();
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

    /// Fades the mixer over, as fast as suits what begins.
    public void SetToSnapshot(AudioMode mode) => Player.UpdateSnapshot(mode.ToString(), mode switch
    {
        AudioMode.MenuStart => AudioConstants.MenuStartFadeTime,
        AudioMode.Menu => AudioConstants.MenuFadeTime,
        AudioMode.ChallengeStart => AudioConstants.ChallengeStartFadeTime,
        _ => AudioConstants.ChallengeFadeTime,
    });

    // ---- playing ----

    /// By the number that content has for a sound; 0 is none. A new landscape ends the last one even so.
    public void Play(int id, Channel channel)
    {
        if (!ConfigEnabled) return;
        if (channel == Channel.AMBIENT) Stop(channel);
        if (id != 0 && IsOn(channel) && (channel != Channel.UI || requestedAtOnce.Add(id))) Load(id, Player[channel]);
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
        int request = requests[source] = ++lastRequest;
        if (Engine.Get<AssetManager>() is { } assets && assets.GetAudioFromId(id, Take) is null) Log.LogError("package was nulled", Log.Channel.Audio);

        void Take(Package package)
        {
            if (requests.GetValueOrDefault(source) != request) return;
            requests.Remove(source);
            if (this.Exists() && source.Exists()) PlayClip(package.Data as SoundClip, source);
        }
    }

    /// On the channel for everything else, when there is no source.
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
        requestedAtOnce.Clear();
        playing.RemoveAll(static source =>
        {
            if (source.Exists() && source.IsPlaying) return false;
            if (source.Exists()) source.Clip = null;
            return true;
        });
    }
}
