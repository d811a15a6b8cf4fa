using System.Numerics;

namespace Hollyrest;

/// A small flock of equal creatures that flies around this object. Its members are copies of the first Flock below it.
public class GlobalFlock : Component, IIdleMotion
{
    /// A new goal comes once in so many frames, on average.
    const int FramesPerGoal = 200;

    readonly SceneObject? flockTemplate;

    /// Radius of the flock's area in metres, and number of its members.
    public int AreaSize { get; set; } = 3;
    /// <inheritdoc cref="AreaSize"/>
    public int NumFlockingAgents { get; set; } = 3;

    public List<Flock> AllFlockingAgents { get; } = [];

    /// Point that the flock flies towards, relative to this object.
    public Vector3 GoalPos { get; private set; }

    /// Copies the template before SpawnerSubModule hides the renderers of a new item for a moment. Later copies would stay hidden.
    public override void OnCreate()
    {
        if ((flockTemplate ?? Object.Below<Flock>(inactive: true)?.Object) is not { } template) return;
        template.ActiveSelf = false;
        for (int i = 0; i < NumFlockingAgents; i++)
        {
            var one = CreateUtils.AddChild(Object, template);
            one.ActiveSelf = true;
            AllFlockingAgents.Add(one.GetOrAdd<Flock>());
        }
    }

    public override void OnUpdate()
    {
        if (Random.Shared.Next(FramesPerGoal) == 0) GoalPos = new(GetRandomCoordinate(), GetRandomCoordinate(), GetRandomCoordinate());
    }

    int GetRandomCoordinate() => Random.Shared.Next(-AreaSize, AreaSize);
}
