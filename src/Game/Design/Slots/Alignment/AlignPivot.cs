using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

/// A point on one face of a box. Along each axis it lies between -1 and 1.
public sealed record AlignPivot
{
    public Face Face { get; set; }
    public float XAlignment { get; set; }
    public float YAlignment { get; set; } = -1;
    public float ZAlignment { get; set; }

    public Vector3 Alignment { get => new(XAlignment, YAlignment, ZAlignment); set => (XAlignment, YAlignment, ZAlignment) = (value.X, value.Y, value.Z); }

    /// Parses the name of a face, and sets the usual alignment for it.
    public static AlignPivot Parse(string face)
    {
        var pivot = new AlignPivot { Face = Enum.Parse<Face>(face, ignoreCase: true) };
        pivot.SetAlignmentForFace();
        return pivot;
    }

    /// Sets the usual alignment for the face. Values other than -1, 0 and 1 were tuned by hand, and are kept.
    public void SetAlignmentForFace()
    {
        var usual = Face switch
        {
            Face.Top => Vector3.UnitY,
            Face.Bottom => -Vector3.UnitY,
            Face.Left => new(-1, -1, 0),
            Face.Right => new(1, -1, 0),
            Face.Front => new(0, -1, 1),
            Face.Back or Face.BackBottom => new(0, -1, -1),
            Face.BackMiddle => -Vector3.UnitZ,
            _ => Vector3.Zero,
        };
        Alignment = Face == Face.None ? usual : new(Choose(XAlignment, usual.X), Choose(YAlignment, usual.Y), Choose(ZAlignment, usual.Z));

        static float Choose(float own, float usual) => own is -1 or 0 or 1 ? usual : own;
    }
}
