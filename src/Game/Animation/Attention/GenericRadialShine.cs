using System.Numerics;

namespace Hollyrest;

/// A sheen that goes round a centre, always facing outwards, loop after loop.
public class GenericRadialShine : Component
{
    const float FadeInSeconds = 0.2f, FadeOutSeconds = 1;

    readonly SceneObject center = null!;
    readonly List<SceneObject> pathPoints = [];
    readonly Rectangle sheen = null!;
    readonly CanvasGroup canvasGroup = null!;
    Sequence? sequence;

    /// Seconds of a loop.
    public float Duration { get; set; } = 10;

    /// Seconds. A new loop starts only within the first second of each interval.
    public float RepeatInterval { get; set; } = 1;

    public override void OnEnable() => Clear();
    public override void OnDisable() => Clear();

    /// Stops the current loop. OnUpdate starts the next one.
    public void Play() => Clear();

    public void Clear()
    {
        TweenUtils.SafeKill(sequence);
        sequence = null;
        canvasGroup.Alpha = 0;
    }

    public override void OnUpdate()
    {
        if (Loop.Now % RepeatInterval < 1 && sequence is not { IsPlaying: true }) sequence = OneLoopSequence(Duration);
    }

    public Sequence OneLoopSequence(float duration)
    {
        var path = pathPoints.Select(static point => point.Position).ToList();
        return new Sequence()
            .Insert(0, () => (sheen.Object.Position, canvasGroup.Alpha) = (path[0], 0))
            .Insert(0, sheen.Object.MoveThrough(path[1..], duration).Ease(Ease.Linear))
            .Insert(0, canvasGroup.FadeTo(1, FadeInSeconds).Ease(Ease.Linear))
            .Insert(duration - FadeOutSeconds, canvasGroup.FadeTo(0, FadeOutSeconds).Ease(Ease.Linear))
            .OnUpdate(FaceOutwards)
            .With(this);
    }

    void FaceOutwards()
    {
        var way = sheen.Object.Position - center.Position;
        sheen.Object.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90);
    }
}
