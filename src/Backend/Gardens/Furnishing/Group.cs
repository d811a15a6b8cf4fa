using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Combines several forms into one, each with its own position, turn in degrees and scale.
sealed record Group(params (Form Form, Vector3 At, float Turn, float Scale)[] Parts) : Form
{
    public override Bounds? StackingSpace => Parts[0].Form.StackingSpace;

    public override void Put(BundleBuilder bundle)
    {
        foreach (var (form, at, turn, scale) in Parts) bundle.Put(form, at, turn, scale);
    }
}
