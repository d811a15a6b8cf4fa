using System.Numerics;

namespace Hollyrest;

/// One creature of a flock: it flies with its neighbours without touching them, and turns back where its area ends.
public class Flock : Component
{
    const float RotationSpeed = 4, NeighbourDistance = 1, SeparationDistance = 1, MinSpeed = 0.1f, MinHeadingLengthSquared = 1e-10f;

    /// Average number of frames between two updates of the direction.
    const int FramesPerDirectionUpdate = 5;

    GlobalFlock flock = null!;
    Vector3 areaCenter;

    /// Position relative to the centre of the flock's area, so that a flock behaves the same anywhere in a garden.
    Vector3 Place => Object.Position - areaCenter;

    /// Metres a second.
    public float Speed { get; set; } = MinSpeed;

    public override void OnStart()
    {
        flock = Object.Parent!.Get<GlobalFlock>()!;
        areaCenter = Object.Parent.Position;
        Speed = GetRandomSpeed();
    }

    static float GetRandomSpeed() => 0.5f + Random.Shared.NextSingle() / 2;

    public override void OnUpdate()
    {
        if (Vector3.Distance(Object.Position, areaCenter) >= flock.AreaSize)
        {
            TurnTo(areaCenter - Object.Position);
            Speed = GetRandomSpeed();
        }
        else if (Random.Shared.Next(FramesPerDirectionUpdate) == 0) FollowOthers();
        Object.Position += Object.Forward * (Speed * Loop.Delta);
    }

    void FollowOthers()
    {
        var near = flock.AllFlockingAgents.FindAll(other => other != this && Vector3.Distance(other.Place, Place) <= NeighbourDistance);
        if (near.Count == 0) return;
        var (centre, away, pace) = (Vector3.Zero, Vector3.Zero, MinSpeed);
        foreach (var other in near)
        {
            centre += other.Place;
            if (Vector3.Distance(other.Place, Place) < SeparationDistance) away += Place - other.Place;
            pace += other.Speed;
        }
        Speed = pace / near.Count;
        TurnTo(centre / near.Count + (flock.GoalPos - Place) + away - Place);
    }

    void TurnTo(Vector3 way)
    {
        // A vertical direction defines no heading.
        if (new Vector2(way.X, way.Z).LengthSquared() < MinHeadingLengthSquared) return;
        var looking = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, Vector3.Normalize(way), Vector3.UnitY));
        Object.Rotation = Quaternion.Slerp(Object.Rotation, looking, Math.Min(1, RotationSpeed * Loop.Delta));
    }
}
