using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Kind of place that a model needs in a garden.
public enum Spot
{
    /// Stands on the ground by itself.
    Ground,
    /// Small enough for a table, a step or a wall's top.
    Table,
    Wall,
    /// Hangs from a branch or a beam, below its place.
    Hanging,
    /// Many side by side fill an area.
    Cover,
    /// Grows in water or floats on it.
    Water,
    /// Lies flat: a rug.
    Floor,
    /// Material for floors, walls or water; its model is a sample.
    Material,
    /// An animal on the ground, in the air, in the water or on something.
    Animal, Flying, Swimming, Perched,
    /// Reward such as a coin or a gem, which gardens have no place for.
    Treasure,
}

/// Model of the catalogue, in one or more variants. Items in the game's content refer to it by name.
public sealed class Model
{
    readonly Look[] looks;
    Vector3? size;

    internal Model(string name, Spot spot, params Look[] looks) => (Name, Spot, this.looks) = (name, spot, looks);

    public string Name { get; }
    public Spot Spot { get; }

    /// Names of the variants, the default first. A model without variants has a single one with an empty name.
    public IReadOnlyList<string> Variants => [.. looks.Select(static look => look.Name)];

    /// Width, height and depth of the first variant in metres.
    public Vector3 Size => size ??= Measure().Size;

    /// Returns the bounding box of a variant in metres, relative to the point where the model is placed.
    public Bounds Measure(string? variant = null)
    {
        var bundle = Models.Make(Name, variant);
        return ((SceneObject)bundle.LoadNow(bundle.Names[0])!).AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));
    }

    internal Form this[string variant] =>
        looks.FirstOrDefault(look => look.Name == variant)?.Form
            ?? throw new ArgumentException($"There is no {variant} {Name}: there are {string.Join(", ", Variants)}.");

    public override string ToString() => Name;
}

sealed record Look(string Name, Form Form)
{
    public static implicit operator Look(Form form) => new("", form);
    public static implicit operator Look((string Name, Form Form) look) => new(look.Name, look.Form);
}
