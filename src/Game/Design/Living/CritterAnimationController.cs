using System.Numerics;

namespace Hollyrest;

/// Makes an animal play one of its gestures from time to time.
public class CritterAnimationController : Component
{
    bool iteratingForward;
    double nextAnimationTime;

    /// Names of the gestures below this object that it can play. If empty, OnStart fills in all of them.
    public List<string> AnimationStateNames { get; set; } = [];
    public CritterAnimationOrder AnimationOrder { get; set; }

    /// Fraction of a gesture's duration in which it fades in, and again fades out.
    public float NormalizedCrossfadeDuration { get; set; } = 0.25f;

    /// Minimum and maximum of seconds between two gestures.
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
