namespace Hollyrest;

/// A bright stripe that crosses an area: by itself once in every interval, or when its owner says so.
public class RepeatingLightSheenAnimation : Component
{
    readonly Rectangle area = null!, lightSheen = null!;

    double onEnableTime;
    Sequence? sequence;

    /// The share of the way over a time from 0 to 1.
    public Curve EaseCurve { get; set; } = Curve.Parse("0 0, 1 1");

    // Seconds.
    public float SheenDuration { get; set; } = 1;
    public float RepeatInterval { get; set; } = 3;

    /// How far beyond the edges it begins and ends.
    public float EdgeExtraTravel { get; set; } = 60;

    /// Only its owner lets it play.
    public bool Controlled { get; set; }

    /// An interval begins when it is shown, not with those of all others.
    public bool FirstSheenOnEnable { get; set; }

    float End => area.Width / 2 + EdgeExtraTravel;

    public override void OnEnable()
    {
        onEnableTime = Loop.Now;
        CalculateStartAndEndPoints();
    }

    public override void OnDisable() => KillSequence();

    /// Puts it at the start, for an area that has another size now.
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

    /// For a longer sequence of its owner.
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
