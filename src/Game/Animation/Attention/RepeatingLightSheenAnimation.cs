namespace Hollyrest;

/// A bright stripe that crosses an area: by itself once in every interval, or when its owner says so.
public class RepeatingLightSheenAnimation : Component
{
    readonly Rectangle area = null!, lightSheen = null!;

    double onEnableTime;
    Sequence? sequence;

    /// Progress of the sweep over normalised time (0 to 1).
    public Curve EaseCurve { get; set; } = Curve.Parse("0 0, 1 1");

    // Seconds.
    public float SheenDuration { get; set; } = 1;
    public float RepeatInterval { get; set; } = 3;

    /// Distance beyond the area's edges at which the sweep starts and ends, in canvas units.
    public float EdgeExtraTravel { get; set; } = 60;

    /// Whether the sheen plays only on demand.
    public bool Controlled { get; set; }

    /// Whether the intervals are counted from the moment when the object is enabled. Otherwise all sheens with the same interval play together.
    public bool FirstSheenOnEnable { get; set; }

    float End => area.Width / 2 + EdgeExtraTravel;

    public override void OnEnable()
    {
        onEnableTime = Loop.Now;
        CalculateStartAndEndPoints();
    }

    public override void OnDisable() => KillSequence();

    /// Moves the stripe to its start, which depends on the current size of the area.
    public void CalculateStartAndEndPoints() => Place(-End);

    public void KillSequence()
    {
        TweenUtils.SafeKill(sequence);
        CalculateStartAndEndPoints();
    }

    public void PlayOnce() => ControlledRepeatSheen(0, loop: false);

    public void ControlledRepeatSheen(float delay, bool loop)
    {
        KillSequence();
        sequence = Tweens.After(delay, () => sequence = ControlledRepeatSequence(loop)).With(this);
    }

    /// Builds a single sweep that can be inserted into a longer sequence.
    public Sequence PlayOnceSequence() => ControlledRepeatSequence(loop: false);

    public Sequence ControlledRepeatSequence(bool loop)
    {
        var crossing = new Sequence()
            .Insert(0, CalculateStartAndEndPoints)
            .Insert(0, Tweens.Run(-1f, 1f, SheenDuration, share => Place(share * End)))
            .With(this);
        return loop ? crossing.AppendWait(MathF.Max(0, RepeatInterval - SheenDuration)).Repeat() : crossing;
    }

    public override void OnUpdate()
    {
        if (Controlled) return;
        double time = Loop.Now - (FirstSheenOnEnable ? onEnableTime % RepeatInterval : 0);
        float share = EaseCurve.At((float)Math.Clamp(time % RepeatInterval / SheenDuration, 0, 1));
        Place(float.Lerp(-End, End, Math.Clamp(share, 0, 1)));
    }

    void Place(float x) => lightSheen.AnchoredPosition = lightSheen.AnchoredPosition with { X = x };
}
