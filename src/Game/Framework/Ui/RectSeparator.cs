using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Pushes round elements apart until none covers another, and keeps all of them within the bounds.
public class RectSeparator : Component
{
    const float MaxStepDistance = 25, MinCentreDistance = 0.00001f;

    readonly Rectangle bounds = null!;
    readonly List<Body> bodies = new(100);

    /// The shapes to separate, all children of bounds. The caller lists them again before each run.
    public List<Shape> Shapes { get; } = [];

    /// The gap between circles, and the margin inside the bounds.
    public float Padding { get; set; } = 10;
    public int MaxIterations { get; set; } = 50;

    public void Separate()
    {
        Read();
        for (int i = 0; i < MaxIterations && !Step(); i++) { }
        Write();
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
        Read();
        bool done = Step();
        Write();
        return done;
    }

    // ---- calculation on copies, since positions of scene objects are slow ----

    void Read()
    {
        bodies.Clear();
        foreach (var shape in Shapes) bodies.Add(new(shape));
    }

    void Write()
    {
        foreach (var body in bodies)
            if (body.At != body.Shape.RectTransform.LocalPosition) body.Shape.RectTransform.LocalPosition = body.At;
    }

    bool Step()
    {
        var room = bounds.Area;
        bool moved = false;
        for (int i = 0; i < bodies.Count; i++)
            for (int j = i + 1; j < bodies.Count; j++) moved |= Push(bodies[i], bodies[j]);
        foreach (var body in bodies)
        {
            Move(body);
            moved |= KeepInside(body, room);
        }
        return !moved;
    }

    bool Push(Body a, Body b)
    {
        if (!a.IsPushed || !b.IsPushed || Padding + a.Radius + b.Radius - Vector3.Distance(a.Centre, b.Centre) is not (> 0 and var overlap)) return false;
        Vector2 force = GetForce(a, b, overlap);
        float share = GetWeight(a.Shape, b.Shape);
        a.Force += force * share;
        b.Force -= force * (1 - share);
        return true;
    }

    /// The force that pushes a away from b; zero if both have the same centre.
    static Vector2 GetForce(Body a, Body b, float overlap)
    {
        var way = a.At - b.At;
        return way.Length() > MinCentreDistance ? Vector2.Normalize(way) * overlap : Vector2.Zero;
    }

    /// a's share of a push.
    static float GetWeight(Shape a, Shape b) => a.Weight == 0 ? 0 : b.Weight == 0 ? 1 : a.Weight / (a.Weight + b.Weight);

    static void Move(Body body)
    {
        var force = body.Force;
        body.Force = default;
        if (body.Shape.Weight <= 0 || force == Vector2.Zero) return;
        if (force.Length() > MaxStepDistance) force = Vector2.Normalize(force) * MaxStepDistance;
        body.At += force;
    }

    bool KeepInside(Body body, Rect room)
    {
        var (half, at) = (body.HalfSize, body.At);
        bool isOut = false;
        if (!room.Contains(at - half))
        {
            at = Vector2.Max(at, room.Position + half + new Vector2(Padding));
            isOut = true;
        }
        if (!room.Contains(body.At + half))
        {
            at = Vector2.Min(at, room.Position + room.Size - half - new Vector2(Padding));
            isOut = true;
        }
        body.At = at;
        return isOut;
    }

    /// Adds copies of the first shape at random positions, for trying out the separation.
    public void Test()
    {
        for (int i = 0; i < 25; i++)
        {
            var copy = Shapes[0].Object.Copy(bounds.Object);
            copy.LocalPosition = new(Random.Shared.Next(-400, 400), Random.Shared.Next(-200, 0), 0);
            Shapes.Add(copy.Get<Shape>()!);
        }
    }

    /// Working copy of a shape. Only active circles are pushed, which are as wide as they are high.
    sealed class Body(Shape shape)
    {
        readonly Vector3 toCentre = new((shape.Padding.Y - shape.Padding.W) / 2, (shape.Padding.X - shape.Padding.Z) / 2, shape.Object.LocalPosition.Z);

        public Shape Shape => shape;
        public bool IsPushed { get; } = shape.Type == Shape.Kind.Circle && shape.Object.IsActive;
        public float Radius { get; } = (shape.RectTransform.Height + shape.Padding.X + shape.Padding.Z) / 2;
        public Vector2 HalfSize { get; } = shape.RectTransform.Size / 2;
        public Vector2 At { get; set; } = shape.RectTransform.LocalPosition;
        public Vector2 Force { get; set; }
        public Vector3 Centre => new Vector3(At, 0) + toCentre;
    }
}
