namespace Hollyrest;

/// Gradients that tell required slots from optional ones.
public sealed class SpawnerMaterials
{
    public Gradient Optional { get; set; } = new([Color.White, Color.White]);
    public Gradient Required { get; set; } = new([Color.White, Color.White]);

    public Gradient For(bool required) => required ? Required : Optional;
}
