using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Place in a garden that players fill with an item, with many copies of it, or with a material that covers parts of the scene.
public sealed record Place(string Name, Spot Spot, Vector3 At, float Turn, Vector3 Room)
{
    /// For an area or a group: where each copy stands, measured from the place.
    public IReadOnlyList<Vector3> Copies { get; init; } = [];

    /// Whether the copies are separate slots that change together, instead of one slot for an area.
    public bool IsGroup { get; init; }

    /// Turn of each copy in degrees; if there are none, the copies of an area all face different ways.
    public IReadOnlyList<float> CopyTurns { get; init; } = [];

    /// Names of the scene objects whose material is replaced. The place itself lies on one of them, away from other slots, since its icon and highlight appear
    /// there.
    public IReadOnlyList<string> CoveredObjects { get; init; } = [];

    /// Name of the place whose item this one stands on.
    public string? On { get; init; }

    /// Model and variant that stand here in the garden's picture.
    public string Shows { get; init; } = "";
    public string? Variant { get; init; }

    internal float TurnOf(int copy) => CopyTurns is [] ? copy * 137 % 360 : CopyTurns[copy];
}
