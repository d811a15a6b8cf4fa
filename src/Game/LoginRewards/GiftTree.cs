using System.Numerics;

namespace Hollyrest;

/// Gifts that hang in a tree and sway: as many as can still be fetched.
public class GiftTree : Component
{
    const float SwingAngle = 3.5f, CrownHeight = 0.66f;
    const double Period = 3.2, FallSeconds = 0.55;

    /// In the order in which they are fetched.
    readonly List<ImageLoader> gifts = [];

    /// Copy of the gift that falls, in front of everything else.
    readonly ImageLoader falling = null!;

    static readonly int[] images = [2491, 2492, 2493];

    /// World position of the middle of the tree's crown.
    public Vector3 Crown => new(Rectangle.WorldArea.Center.X, float.Lerp(Rectangle.WorldArea.YMin, Rectangle.WorldArea.YMax, CrownHeight), 0);

    public void Show(int count)
    {
        foreach (var (i, gift) in gifts.Index())
        {
            gift.SetActive(i >= gifts.Count - count);
            gift.SetData(ImageOf(i));
        }
    }

    static string? ImageOf(int gift) => GameConstants.Images.GetImage(images[gift % images.Length]);

    public override void OnUpdate()
    {
        foreach (var (i, gift) in gifts.Index())
            gift.Object.LocalAngles = new(0, 0, SwingAngle * MathF.Sin((float)((Loop.Now / Period + i * 0.37) * Math.Tau)));
    }

    /// Lets the next gift fall to the target, where it disappears.
    public Sequence FallSequence(Vector3 target)
    {
        if (gifts.Find(static gift => gift.Object.ActiveSelf) is not { } gift) return new();
        return new Sequence()
            .Insert(0, TakeOff)
            .Insert(0.01, falling.Object.MoveTo(target, FallSeconds).Ease(Ease.InQuad))
            .Insert(FallSeconds, falling.Object.ScaleTo(1.5f * Object.LocalScale.X, 0.12))
            .Append(() => falling.SetActive(false));

        void TakeOff()
        {
            falling.SetData(ImageOf(gifts.IndexOf(gift)));
            (falling.Object.ActiveSelf, falling.Object.Position, falling.Object.LocalScale) = (true, gift.Object.Position, Object.LocalScale);
            gift.SetActive(false);
        }
    }

    public void Clear()
    {
        foreach (var gift in gifts) gift.Clear();
        falling.SetActive(false);
    }
}
