using System.Numerics;

namespace Hollyrest;

/// Every few seconds two lights run around the button's pill, one behind the other.
public class SeasonPassButtonClaimSheenAnimation : Component
{
    const double Duration = 2, FadeOut = 1, StartsWithin = 1;

    readonly CanvasGroup pillSheen = null!, innerPillSheen = null!;

    /// Around the pill, from the first one back to it.
    readonly List<Rectangle> pathPoints = [];

    Sequence? sequence;

    /// In seconds; all buttons keep the same time.
    public double RepeatInterval { get; set; } = 10;

    public override void OnEnable() => Clear();
    public override void OnDisable() => Clear();

    public void Clear()
    {
        TweenUtils.SafeKill(sequence);
        pillSheen.Alpha = innerPillSheen.Alpha = 0;
    }

    public override void OnUpdate()
    {
        if (Loop.Now % RepeatInterval < StartsWithin && sequence is not { IsPlaying: true }) sequence = OneLoopSequence();
    }

    Sequence OneLoopSequence()
    {
        Vector3[] path = [.. pathPoints.Select(static point => point.Object.LocalPosition)];
        return new Sequence()
            .Insert(0, Tweens.Run(0f, 1f, Duration, share => Move(pillSheen, path, share)))
            .Insert(0, Tweens.Run(0f, 1f, Duration, share => Move(innerPillSheen, path, MathF.Max(0, share - 0.06f))))
            .Insert(0, pillSheen.FadeTo(1, 0.2)).Insert(0.3 * Duration, innerPillSheen.FadeTo(1, 0.4))
            .Insert(Duration - FadeOut, pillSheen.FadeTo(0, FadeOut)).Insert(Duration - FadeOut, innerPillSheen.FadeTo(0, FadeOut));
    }

    static void Move(CanvasGroup sheen, Vector3[] path, float share)
    {
        float along = share * (path.Length - 1);
        int from = Math.Min((int)along, path.Length - 2);
        sheen.Object.LocalPosition = Vector3.Lerp(path[from], path[from + 1], along - from);
    }
}
