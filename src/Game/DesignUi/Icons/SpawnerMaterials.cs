namespace Hollyrest;

/// Tells slots that a garden can't do without from those that are up to the player.
public sealed class SpawnerMaterials
{
    public Gradient Optional { get; set; } = new([Color.White, Color.White]);
    public Gradient Required { get; set; } = new([Color.White, Color.White]);

    public Gradient For(bool required) => required ? Required : Optional;
}
