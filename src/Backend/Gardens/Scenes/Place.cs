using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Where a garden wants something: one thing, many copies of it, or another material for what is there.
public sealed record Place(string Name, Spot Spot, Vector3 At, float Turn, Vector3 Room)
{
    /// For an area or a group: where each copy stands, measured from the place.
    public IReadOnlyList<Vector3> Copies { get; init; } = [];

    /// Each copy stands on its own, though all change together.
    public bool IsGroup { get; init; }

    /// Degrees by which each copy is turned; those of an area without any stand as they like.
    public IReadOnlyList<float> Facing { get; init; } = [];

    /// For a material: the names of the scene's objects that it covers. The place is where it is pressed and lit, on one of them and beside other things.
    public IReadOnlyList<string> Covers { get; init; } = [];

    /// The place whose thing this one stands on.
    public string? On { get; init; }

    /// What stands there in the garden's own picture, and its variant.
    public string Shows { get; init; } = "";
    public string? Variant { get; init; }

    internal float TurnOf(int copy) => Facing is [] ? copy * 137 % 360 : Facing[copy];
}
