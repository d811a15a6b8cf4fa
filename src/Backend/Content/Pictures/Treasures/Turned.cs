using System.Numerics;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// A form that shows another side, lifted so that it still stands on the ground.
sealed record Turned(Form Form, Vector3 Angles, float Lift) : Form
{
    public override void Put(Plot plot) => plot.Put(Form, new(0, Lift, 0), Angles);
}
