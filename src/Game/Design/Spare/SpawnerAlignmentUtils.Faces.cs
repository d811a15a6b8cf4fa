using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

public static partial class SpawnerAlignmentUtils
{
    /// The first object, from the root down, with this in its name.
    public static SceneObject? FindAnchorNameInChildren(SceneObject root, string namePart) =>
        root.Name.Contains(namePart, StringComparison.OrdinalIgnoreCase) ? root
        : root.Children.Select(child => FindAnchorNameInChildren(child, namePart)).FirstOrDefault(static found => found is not null);

    /// Always zero, because faces lie directly on their boxes.
    public static Vector3 GetFaceOffset(SceneObject of, Bounds box, AlignPivot pivot) => default;

    /// Keeps only the component of the offset that is perpendicular to the face; for BackMiddle, also the vertical one.
    public static Vector3 CleanSelfAlignmentOffset(Vector3 offset, AlignPivot pivot) => offset * pivot.Face switch
    {
        Face.Top or Face.Bottom => Vector3.UnitY,
        Face.Left or Face.Right => Vector3.UnitX,
        Face.BackMiddle => new(0, 1, 1),
        Face.Front or Face.Back or Face.BackBottom => Vector3.UnitZ,
        _ => Vector3.One,
    };
}
