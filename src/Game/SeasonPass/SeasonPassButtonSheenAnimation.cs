namespace Hollyrest;

/// Moves two lights around the label of the season pass button every few seconds.
public abstract class SeasonPassButtonSheenAnimation : Component
{
    protected const double Duration = 2;
    const double StartWindowSeconds = 1;

    protected readonly CanvasGroup pillSheen = null!;

    /// Closed path around the label: the last point is at the position of the first.
    readonly List<Rectangle> pathPoints = [];

    Sequence? sequence;

    /// Seconds between two runs, counted on the game's clock, so that all buttons are in sync.
    public double RepeatInterval { get; set; } = 10;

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
        if (Loop.Now % RepeatInterval >= StartWindowSeconds || sequence is { IsPlaying: true }) return;
        var path = pathPoints.ConvertAll(static point => point.Object.Position);
        sequence = Fade(new Sequence()
            .Insert(0, () => pillSheen.Object.Position = SecondSheen.Object.Position = path[0])
            .Insert(0, pillSheen.Object.MoveThrough(path[1..], Duration).Ease(Ease.Linear))
            .Insert(0, SecondSheen.Object.MoveThrough(path[1..], Duration).Ease(Ease.Linear)));
    }

    protected abstract Sequence Fade(Sequence running);
}
