using System.Numerics;

namespace Hollyrest;

/// Every few seconds lights run around the pill of the passes' button.
public abstract class SeasonPassButtonSheenAnimation : Component
{
    protected const double Duration = 2;
    const double StartsWithin = 1;

    protected readonly CanvasGroup pillSheen = null!;

    /// Around the pill, from the first one back to it.
    readonly List<Rectangle> pathPoints = [];

    Sequence? sequence;

    /// In seconds; all buttons keep the same time.
    public double RepeatInterval { get; set; } = 10;

    /// The one that follows the first.
    protected abstract CanvasGroup SecondSheen { get; }

    public override void OnEnable() => Clear();
    public override void OnDisable() => Clear();

    public void Clear()
    {
        TweenUtils.SafeKill(sequence);
        pillSheen.Alpha = SecondSheen.Alpha = 0;
    }

    public override void OnUpdate()
    {
        if (Loop.Now % RepeatInterval >= StartsWithin || sequence is { IsPlaying: true }) return;
        Vector3[] path = [.. pathPoints.Select(static point => point.Object.LocalPosition)];
        sequence = Fade(new Sequence().Insert(0, Tweens.Run(0f, 1f, Duration, share =>
        {
            Move(pillSheen, path, share);
            Move(SecondSheen, path, share);
        })));
    }

    protected abstract Sequence Fade(Sequence running);

    static void Move(CanvasGroup sheen, Vector3[] path, float share)
    {
        float along = share * (path.Length - 1);
        int from = Math.Min((int)along, path.Length - 2);
        sheen.Object.LocalPosition = Vector3.Lerp(path[from], path[from + 1], along - from);
    }
}
