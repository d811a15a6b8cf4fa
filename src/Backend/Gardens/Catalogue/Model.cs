using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Where a thing belongs: what a place in a garden must offer it.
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
    /// No thing but what floors, walls or beds are made of; the model shows a sample.
    Material,
    /// An animal on the ground, in the air, in the water or on something.
    Animal, Flying, Swimming, Perched,
    /// Nothing for gardens: what players earn.
    Treasure,
}

/// A thing for gardens, in one or more looks. Rows of the game's tables refer to it by its name.
public sealed class Model
{
    readonly Look[] looks;
    Vector3? size;

    internal Model(string name, Spot spot, params Look[] looks) => (Name, Spot, this.looks) = (name, spot, looks);

    public string Name { get; }
    public Spot Spot { get; }

    /// The first one is what the thing usually looks like. A model with a single look has one without a name.
    public IReadOnlyList<string> Variants => [.. looks.Select(static look => look.Name)];

    /// Metres across, up and from front to back, as the first variant stands there.
    public Vector3 Size => size ??= Measure().Size;

    /// The box that a variant fills, measured from where it is put.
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
