namespace Stage;

/// A small point light: a lantern, a flame, a lit window. Its strength depends on the time of day, and it casts no shadows.
[KeptInCopies]
public sealed class Lamp : Component
{
    internal static List<Lamp> Active => Cast.Current.Lamps;

    public Color Color { get; set; } = new(1, 0.72f, 0.38f);
    public float Intensity { get; set; } = 1;

    /// Metres from the lamp at which its light ends.
    public float Reach { get; set; } = 3;

    public override void OnEnable() => Active.Add(this);
    public override void OnDisable() => Active.Remove(this);
}
