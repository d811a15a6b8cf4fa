using System.Numerics;

namespace Hollyrest;

/// A few creatures of one kind that fly about their place together. The first Flock below it is their pattern.
public class GlobalFlock : Component, ILiving
{
    /// A new goal comes once in so many frames, on average.
    const int FramesPerGoal = 200;

    readonly SceneObject? flockTemplate;

    /// Metres around the place, and how many there are.
    public int AreaSize { get; set; } = 3;
    /// <inheritdoc cref="AreaSize"/>
    public int NumFlockingAgents { get; set; } = 3;

    public List<Flock> AllFlockingAgents { get; } = [];

    /// Seen from here.
    public Vector3 GoalPos { get; private set; }

    /// Before anything hides the pattern, as things are while they are put into a garden.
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
        if (Random.Shared.Next(FramesPerGoal) == 0) GoalPos = new(Somewhere(), Somewhere(), Somewhere());
    }

    int Somewhere() => Random.Shared.Next(-AreaSize, AreaSize);
}
