using System.Numerics;

namespace Hollyrest;

/// Lets an animal that sits or stands there do something now and then: it chooses among its gestures, and keeps still between them.
public class CritterAnimationController : Component
{
    bool iteratingForward;
    double nextAnimationTime;

    /// The gestures below it by their names; without any, all that there are.
    public List<string> AnimationStateNames { get; set; } = [];
    public CritterAnimationOrder AnimationOrder { get; set; }

    /// The share of a gesture's time in which it begins, and ends.
    public float NormalizedCrossfadeDuration { get; set; } = 0.25f;

    /// Seconds between two of them, the fewest and the most.
    public Vector2 AnimationInterval { get; set; } = new(2, 5);
    public bool PlayOnEnable { get; set; } = true;

    public int CurrentAnimationIndex { get; private set; } = -1;

    public override void OnStart()
    {
        if (AnimationStateNames.Count == 0)
            AnimationStateNames = [.. Object.AllBelow<Gesture>(inactive: true).Select(static one => one.Object.Name).Distinct()];
        if (PlayOnEnable) PlayNext();
        else WaitForNext();
    }

    public override void OnUpdate()
    {
        if (Loop.Now > nextAnimationTime) PlayNext();
    }

    void WaitForNext() => nextAnimationTime = Loop.Now + float.Lerp(AnimationInterval.X, AnimationInterval.Y, Random.Shared.NextSingle());

    void PlayNext()
    {
        WaitForNext();
        if (AnimationStateNames.Count == 0) return;
        CurrentAnimationIndex = ChooseNext(AnimationStateNames.Count);
        string name = AnimationStateNames[CurrentAnimationIndex];
        Log.LogChannel($"Playing Animation {name}", Log.Channel.Scene);
        foreach (var gesture in Object.AllBelow<Gesture>().Where(one => one.Object.Name == name))
        {
            gesture.Fade = NormalizedCrossfadeDuration;
            gesture.Play();
        }
    }

    int ChooseNext(int count)
    {
        if (count == 1) AnimationOrder = CritterAnimationOrder.RoundRobin;
        switch (AnimationOrder)
        {
            case CritterAnimationOrder.Random: return Random.Shared.Next(count);
            case CritterAnimationOrder.RoundRobin: return (CurrentAnimationIndex + 1) % count;
            default:
                if (CurrentAnimationIndex >= count - 1) iteratingForward = false;
                else if (CurrentAnimationIndex < 1) iteratingForward = true;
                return CurrentAnimationIndex + (iteratingForward ? 1 : -1);
        }
    }
}
