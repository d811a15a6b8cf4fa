namespace Stage;

/// Sounds with a common volume. Groups inside it are heard through it.
public sealed class MixerGroup
{
    /// In decibels; quieter than this is silence.
    const float Silence = -80;

    List<MixerGroup> groups = [];
    MixerGroup? outer;
    (float From, float To, double Start, double Seconds)? fade;

    public string Name { get; set; } = "";

    /// In decibels, unless a snapshot says otherwise.
    public float Volume { get; set; }

    /// The name by which the game sets a volume that is added, such as the player's own wish.
    public string? Parameter { get; set; }

    public Mixer? Mixer { get; internal set; }

    public List<MixerGroup> Groups
    {
        get => groups;
        set
        {
            groups = value;
            foreach (var group in groups) group.outer = this;
        }
    }

    internal float Trim { get; set; }
    internal IEnumerable<MixerGroup> WithInner => groups.SelectMany(static group => group.WithInner).Prepend(this);

    /// What the snapshots make of the volume at this moment.
    float Level => fade is not { } now ? Volume
        : Loop.UnscaledNow >= now.Start + now.Seconds ? now.To
        : float.Lerp(now.From, now.To, (float)((Loop.UnscaledNow - now.Start) / now.Seconds));

    /// What sounds are multiplied by.
    public float Gain => GainOf(Level + Trim) * (outer?.Gain ?? 1);

    static float GainOf(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);

    internal void FadeTo(float volume, double seconds) => fade = (Math.Max(Level, Silence), volume, Loop.UnscaledNow, seconds);

    public override string ToString() => Name;
}
