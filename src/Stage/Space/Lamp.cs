namespace Stage;

/// A small light around its object: a lantern, a flame, a lit window. It shows as much as the hour lets it, and throws no shadows.
[Kept]
public sealed class Lamp : Component
{
    internal static List<Lamp> Active => Cast.Current.Lamps;

    public Color Color { get; set; } = new(1, 0.72f, 0.38f);
    public float Intensity { get; set; } = 1;

    /// Metres until nothing is left of it.
    public float Reach { get; set; } = 3;

    public override void OnEnable() => Active.Add(this);
    public override void OnDisable() => Active.Remove(this);
}
