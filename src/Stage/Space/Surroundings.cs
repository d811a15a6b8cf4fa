namespace Stage;

/// Environment of a garden: sky, ambient light, haze and wind. A camera uses the nearest one in the scene tree.
[KeptInCopies]
public sealed class Surroundings : Component
{
    internal static List<Surroundings> Active => Cast.Current.Surroundings;

    static readonly Material clear = new("sky", Shader.Sky);

    /// The default where a scene has none.
    internal static readonly Surroundings Default = new();

    public Hour Hour { get; set; } = Hour.Morning;

    /// Drawn behind everything by cameras that clear to the sky.
    public Material Sky { get; set; } = clear;

    public float AmbientIntensity { get; set; } = 1;
    public float ReflectionIntensity { get; set; } = 1;

    /// Strength of the wind: 0 in a still picture, 1 on a calm day.
    public float Wind { get; set; }

    public override void OnEnable() => Active.Add(this);
    public override void OnDisable() => Active.Remove(this);
}
