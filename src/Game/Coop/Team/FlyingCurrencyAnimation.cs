using System.Numerics;

namespace Hollyrest;

/// Lets tokens fly from one place to another, each on a slightly different path.
public class FlyingCurrencyAnimation : Component
{
    readonly Rectangle controlPoint = null!, backgroundInstanceContainer = null!, sourceTransform = null!, destinationTransform = null!;

    readonly List<Sequence> sequences = [];
    FlyUpCurrency? template;
    string? imagePath;

    // Seconds of one flight, and seconds between the first and the last start.
    public float Duration { get; set; } = 1;
    public float ExitWindow { get; set; } = 0.5f;

    public float TargetScale { get; set; } = 1.2f;
    public Ease MotionCurve { get; set; } = Ease.InOutSine;
    public Ease SizeCurve { get; set; } = Ease.OutCubic;

    /// Random offsets, from minimum to maximum: of the starting point, and of the path's control points.
    public Vector2 PositionOffsetRange { get; set; } = new(0, 25);
    public Vector2 PositionOffsetDirection { get; set; } = new(0, 100);

    public void Set(FlyUpCurrency template, string? imagePath)
    {
        Stop();
        (this.template, this.imagePath) = (template, imagePath);
    }

    /// The sequence `after` begins when the first token lands.
    public Sequence Play(int tokens, Sequence? after = null)
    {
        var sequence = new Sequence();
        if (tokens <= 0 || template is null) return sequence;
        for (int i = 0; i < tokens; i++) Insert(sequence, ExitWindow * i / tokens);
        if (after is not null) sequence.Insert(Duration, after);
        sequences.RemoveAll(static one => !one.IsActive);
        sequences.Add(sequence);
        return sequence;
    }

    void Insert(Sequence sequence, double at)
    {
        var token = CreateUtils.AddChild(backgroundInstanceContainer, template!);
        token.SetData(imagePath);
        float apart = Between(PositionOffsetRange);
        token.Object.Position = Middle(sourceTransform) + new Vector3(apart, apart, 0);
        token.Object.LocalScale = default;
        var bend = Middle(controlPoint);
        Vector3 first = bend + new Vector3(Between(PositionOffsetDirection)), second = bend + new Vector3(Between(PositionOffsetDirection));
        sequence.Insert(at, token.Object.MoveAlong([Middle(destinationTransform), first with { Z = 0 }, second with { Z = 0 }], Duration).Ease(MotionCurve))
            .Insert(at, token.ScaleTo(TargetScale, Duration).Ease(SizeCurve))
            .Insert(at + Duration, token.Object.Destroy);
    }

    static Vector3 Middle(Rectangle place) => new(place.WorldArea.Center, 0);
    static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());

    /// Completes all flights at once.
    public void Stop()
    {
        var playing = sequences.FindAll(static one => one.IsActive);
        sequences.Clear();
        foreach (var one in playing) one.Complete();
    }
}
