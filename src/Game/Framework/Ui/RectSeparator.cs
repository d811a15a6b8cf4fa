using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Pushes round elements apart until none covers another, and keeps all of them within the bounds.
public class RectSeparator : Component
{
    const float LongestStep = 25, SameCentre = 0.00001f;

    readonly Rectangle bounds = null!;
    readonly List<Vector2> forces = new(100);

    /// Children of the bounds, listed anew before each run.
    public List<Shape> Shapes { get; } = [];

    /// The gap between circles, and the margin inside the bounds.
    public float Padding { get; set; } = 10;
    public int MaxIterations { get; set; } = 50;

    public void Separate()
    {
        for (int i = 0; i < MaxIterations && !MoveRectStep(); i++) { }
    }

    /// One step a frame.
    public IEnumerator SeparateRoutine()
    {
        bool done = false;
        for (int i = 0; i < MaxIterations && !done; i++)
        {
            done = MoveRectStep();
            yield return null;
        }
    }

    /// True when nothing had to move.
    public bool MoveRectStep()
    {
        forces.Clear();
        foreach (var _ in Shapes) forces.Add(default);
        bool moved = false;
        for (int i = 0; i < Shapes.Count; i++)
            for (int j = i + 1; j < Shapes.Count; j++) moved |= Push(i, j);
        for (int i = 0; i < Shapes.Count; i++)
        {
            Move(Shapes[i], forces[i]);
            moved |= KeepInside(Shapes[i].RectTransform);
        }
        return !moved;
    }

    bool Push(int i, int j)
    {
        Shape a = Shapes[i], b = Shapes[j];
        if (!a.Object.IsActive || !b.Object.IsActive || GetOverlap(a, b) is not (> 0 and var overlap)) return false;
        Vector2 force = GetForce(a, b, overlap);
        float share = GetWeight(a, b);
        forces[i] += force * share;
        forces[j] -= force * (1 - share);
        return true;
    }

    /// Circles are as wide as they are high.
    float GetOverlap(Shape a, Shape b) => a.Type == Shape.Kind.Circle && b.Type == Shape.Kind.Circle
        ? Padding + (HeightOf(a) + HeightOf(b)) / 2 - Vector3.Distance(CentreOf(a), CentreOf(b)) : 0;

    static float HeightOf(Shape shape) => shape.RectTransform.Height + shape.Padding.X + shape.Padding.Z;

    static Vector3 CentreOf(Shape shape) =>
        shape.Object.LocalPosition + new Vector3((shape.Padding.Y - shape.Padding.W) / 2, (shape.Padding.X - shape.Padding.Z) / 2, 0);

    /// From b to a; none when both have the same centre.
    static Vector2 GetForce(Shape a, Shape b, float overlap)
    {
        var way = a.RectTransform.LocalPosition - b.RectTransform.LocalPosition;
        return way.Length() > SameCentre ? Vector2.Normalize(way) * overlap : Vector2.Zero;
    }

    /// a's share of a push.
    static float GetWeight(Shape a, Shape b) => a.Weight == 0 ? 0 : b.Weight == 0 ? 1 : a.Weight / (a.Weight + b.Weight);

    static void Move(Shape shape, Vector2 force)
    {
        if (shape.Weight <= 0 || force == Vector2.Zero) return;
        if (force.Length() > LongestStep) force = Vector2.Normalize(force) * LongestStep;
        shape.RectTransform.LocalPosition += force;
    }

    bool KeepInside(Rectangle shape)
    {
        var (room, half, at) = (bounds.Area, shape.Size / 2, shape.LocalPosition);
        bool isOut = false;
        if (!room.Contains(at - half))
        {
            at = Vector2.Max(at, room.Position + half + new Vector2(Padding));
            isOut = true;
        }
        if (!room.Contains(shape.LocalPosition + half))
        {
            at = Vector2.Min(at, room.Position + room.Size - half - new Vector2(Padding));
            isOut = true;
        }
        if (isOut) shape.LocalPosition = at;
        return isOut;
    }

    /// Strews copies of the first shape about, to try it out.
    public void Test()
    {
        for (int i = 0; i < 25; i++)
        {
            var copy = Shapes[0].Object.Copy(bounds.Object);
            copy.LocalPosition = new(Random.Shared.Next(-400, 400), Random.Shared.Next(-200, 0), 0);
            Shapes.Add(copy.Get<Shape>()!);
        }
    }
}
