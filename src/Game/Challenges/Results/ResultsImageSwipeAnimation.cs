using System.Numerics;

namespace Hollyrest;

/// Lets a finished garden sweep over the empty one, from its lower left corner to the upper right one, with a sparkle along the edge.
public class ResultsImageSwipeAnimation : Component
{
    /// The edge begins and ends beyond the corners.
    const float EdgeOvershoot = 10;

    /// Tint of the empty garden while it is being covered.
    static readonly Color coveredTint = new(0.6f, 0.6f, 0.6f, 0.89f);

    /// Unit vector along the diagonal.
    static readonly Vector2 diagonal = new(MathF.Sqrt(0.5f));

    readonly Image emptyImage = null!;

    /// The mask is rotated by 45°, and the finished garden in it is rotated back.
    readonly Rectangle swipeMask = null!, finishedGarden = null!, swipeParticles = null!;
    readonly List<Particles> particles = [];

    Sequence? sequence;
    float share = 1;

    public float SwipeDuration { get; set; } = 1.2f;
    public Ease SwipeCurve { get; set; } = Ease.InOutCubic;

    /// Progress of the edge, from 0 to 1.
    float Share
    {
        get => share;
        set
        {
            share = value;
            Arrange();
        }
    }

    /// The picture may change its size.
    public override void OnUpdate() => Arrange();

    void Arrange()
    {
        var size = Rectangle.Size;
        float length = Vector2.Dot(size, diagonal), edge = share * (length + 2 * EdgeOvershoot);
        swipeMask.Object.Get<Mask>()!.Enabled = share < 1;
        (swipeMask.AnchoredPosition, swipeMask.Size) = (-EdgeOvershoot * diagonal, new(edge, 2 * length));
        (finishedGarden.AnchoredPosition, finishedGarden.Size) = (new(EdgeOvershoot + length / 2, (size.Y - size.X) * diagonal.X / 2), size);
        (swipeParticles.AnchoredPosition, swipeParticles.Height) = ((edge - EdgeOvershoot) * diagonal, length);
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
            emptyImage.Color = coveredTint;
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
