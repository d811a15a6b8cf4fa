namespace Hollyrest;

/// Owns the game's sound sources, a group for each channel, and the mixer that they are heard through.
public class AudioPlayer : Component
{
    const string SfxVolume = "SFX Volume", MusicVolume = "Music Volume";
    const float SilentDecibels = -10_000, MinAudibleDecibels = -40;

    readonly Mixer mixer = Templates.Read<Mixer>("MasterMixer") ?? new();
    TrackedAudioSourceGroup[] sources = [];

    public enum Channel { DEFAULT, AMBIENT, UI, MUSIC }

    /// A silent source of the channel, or a playing one if all are busy.
    public SoundSource this[Channel channel] => sources[(int)channel].GetAudioSource();

    public SoundSource DefaultSource => this[Channel.DEFAULT];

    public override void OnCreate()
    {
        Add<SoundListener>();
        sources =
        [
            Group(Channel.DEFAULT),
            Group(Channel.AMBIENT, looping: true),
            Group(Channel.UI, numSources: 6),
            Group(Channel.MUSIC, looping: true),
        ];
        // The mixer is cached across restarts and may still be in another snapshot.
        UpdateSnapshot("Init", 0);
    }

    /// Fades the mixer to the named snapshot within transitionTime, in seconds.
    public void UpdateSnapshot(string name, float transitionTime) =>
        mixer.TransitionTo(mixer.FindSnapshot(name) ?? throw new ArgumentException($"The mixer has no snapshot \"{name}\"."), transitionTime);

    /// Takes a linear volume from 0 to 1.
    public void SetSfxMixerVolume(float value) => mixer.SetParameter(SfxVolume, ToDecibels(value));
    /// <inheritdoc cref="SetSfxMixerVolume"/>
    public void SetMusicMixerVolume(float value) => mixer.SetParameter(MusicVolume, ToDecibels(value));

    static float ToDecibels(float value) => value <= 0 ? SilentDecibels : (1 - value) * MinAudibleDecibels;

    TrackedAudioSourceGroup Group(Channel channel, int numSources = 1, bool looping = false)
    {
        string name = channel.ToString();
        return new(this, name, numSources, looping, mixer.AllGroups.FirstOrDefault(group => group.Name.Equals(name, StringComparison.OrdinalIgnoreCase)));
    }
}
