namespace Stage;

/// A common volume for some sounds, applied to nested groups as well.
public sealed class MixerGroup
{
    /// In decibels; quieter than this is silence.
    const float SilenceDecibels = -80;

    List<MixerGroup> groups = [];
    MixerGroup? outer;
    (float From, float To, double Start, double Seconds)? fade;

    public string Name { get; set; } = "";

    /// In decibels, unless a snapshot says otherwise.
    public float Volume { get; set; }

    /// Name under which the game sets an additional volume, such as the one in the player's settings.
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
    internal IEnumerable<MixerGroup> SelfAndNested => groups.SelectMany(static group => group.SelfAndNested).Prepend(this);

    /// The current volume in decibels: that of the last snapshot, which may still be fading in, or Volume before the first one.
    float Level => fade is not { } now ? Volume
        : Loop.UnscaledNow >= now.Start + now.Seconds ? now.To
        : float.Lerp(now.From, now.To, (float)((Loop.UnscaledNow - now.Start) / now.Seconds));

    /// The factor for the samples, with that of the outer groups.
    public float Gain => GainOf(Level + Trim) * (outer?.Gain ?? 1);

    static float GainOf(float decibels) => decibels <= SilenceDecibels ? 0 : MathF.Pow(10, decibels / 20);

    internal void FadeTo(float volume, double seconds) => fade = (Math.Max(Level, SilenceDecibels), volume, Loop.UnscaledNow, seconds);

    public override string ToString() => Name;
}
