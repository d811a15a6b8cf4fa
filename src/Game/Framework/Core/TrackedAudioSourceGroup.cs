namespace Hollyrest;

/// The sources of one channel, handed out in turn.
public sealed class TrackedAudioSourceGroup
{
    const string Template = "UIAudioSource";

    readonly SoundSource[] sources;
    int current;

    public TrackedAudioSourceGroup(AudioPlayer player, string name, int numSources, bool looping, MixerGroup? output)
    {
        var group = new SceneObject(name, player.Object);
        sources = new SoundSource[numSources];
        for (int i = 0; i < numSources; i++)
        {
            var source = sources[i] = CreateUtils.Create<SoundSource>(group, Template) ?? group.Add<SoundSource>();
            (source.Object.Name, source.IsLooping, source.Output) = ($"{name}_{i}", looping, output);
        }
    }

    /// The next silent source. If all are playing, one of them is reused.
    public SoundSource GetAudioSource()
    {
        for (int i = 0; i < sources.Length; i++)
        {
            current = (current + 1) % sources.Length;
            if (!sources[current].IsPlaying) break;
        }
        return sources[current];
    }
}
