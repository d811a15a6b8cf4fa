namespace Hollyrest;

/// Lets a finished garden sweep over the empty one, with a sparkle along the edge.
public class ResultsImageSwipeAnimation : Component
{
    /// Of the empty garden, once it is being covered.
    static readonly Color shaded = new(0.6f, 0.6f, 0.6f, 0.89f);

    readonly Image emptyImage = null!;
    readonly Rectangle swipeMask = null!, swipeParticles = null!;
    readonly List<Particles> particles = [];

    Sequence? sequence;
    float share = 1;

    public float SwipeDuration { get; set; } = 1.2f;
    public Ease SwipeCurve { get; set; } = Ease.InOutCubic;

    /// How much of the finished garden shows, from the left.
    float Share
    {
        get => share;
        set
        {
            share = value;
            swipeMask.AnchorMax = new(value, 1);
            (swipeParticles.AnchorMin, swipeParticles.AnchorMax) = (new(value, 0), new(value, 1));
        }
    }

    public void Initialize()
    {
        TweenUtils.SafeKill(sequence);
        Share = 0;
        emptyImage.Color = Color.White;
        foreach (var one in particles) one.Stop();
    }

    public Sequence FullSequence() => sequence = new Sequence().With(this)
        .Insert(0, () =>
        {
            emptyImage.Color = shaded;
            foreach (var one in particles) one.Play();
        })
        .Insert(0, Tweens.To(() => Share, value => Share = value, 1, SwipeDuration).Ease(SwipeCurve))
        .Append(() => { foreach (var one in particles) one.Stop(); });

    public void Clear()
    {
        Initialize();
        Share = 1;
    }
}
