using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The monthly present. It stands beside its progress bar until it is full, then in the middle, where it waits for a tap.
public class LoginRewardGiftBox : Layout
{
    internal const int Big = 23785, Full = 24798, Lid = 24834, Bottom = 24835;
    const float Forward = 3.2f;
    const double GreenSeconds = 0.6, SplitSeconds = 1.5;

    readonly ImageLoader giftBoxBlueImage = null!, giftBoxGreenImage = null!, splitGiftBoxTop = null!, splitGiftBoxBottom = null!;
    readonly CanvasGroup giftBoxGreenImageCanvasGroup = null!, closedBoxCanvasGroup = null!, openBoxCanvasGroup = null!;
    readonly Particles lingeringParticles = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly SceneObject middle = null!;

    /// Visible while the present waits for a tap.
    readonly Button openButton = null!;

    Vector2 originalPosition;
    Sequence? shaking;
    Action? onOpen;

    public override void OnCreate()
    {
        originalPosition = Rectangle.AnchoredPosition;
        pressHandler.OnPressed = () =>
        {
            if (onOpen is null) Object.Above<LoginRewardPopup>()?.OnGiftBoxTapped();
            else onOpen();
        };
    }

    /// Shows the present, unless the monthly reward has been claimed.
    public override void SetData(object? data)
    {
        base.SetData(data);
        Reset();
        var monthly = (data as LoginRewardPopupData)?.Monthly;
        Object.ActiveSelf = monthly is not { IsCompleted: true };
        giftBoxGreenImageCanvasGroup.Alpha = 0;
        foreach (var (image, id) in new[] { (giftBoxBlueImage, Big), (giftBoxGreenImage, Full), (splitGiftBoxTop, Lid), (splitGiftBoxBottom, Bottom) })
            image.SetData(Images.GetImage(id));
    }

    void Reset()
    {
        TweenUtils.SafeKill(shaking);
        lingeringParticles.Stop();
        Object.ActiveSelf = true;
        SetWaiting(null);
        Rectangle.AnchoredPosition = originalPosition;
        (Object.LocalScale, Object.LocalAngles) = (Vector3.One, default);
        (closedBoxCanvasGroup.Alpha, openBoxCanvasGroup.Alpha) = (1, 0);
        foreach (var half in (SceneObject[])[splitGiftBoxTop.Object, splitGiftBoxBottom.Object]) (half.LocalPosition, half.LocalAngles) = (default, default);
    }

    /// The window may change its shape while it waits.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (onOpen is not null) Object.Position = middle.Position;
    }

    /// Whether the present waits for a tap.
    public bool IsWaiting => openButton.Object.ActiveSelf;

    public void Open() => onOpen?.Invoke();

    /// Bounces the present when another daily gift counts towards it.
    public Sequence BounceSequence() => new Sequence().Append(Object.ScaleTo(1.15f, 0.2)).Append(Object.ScaleTo(1, 0.4).Ease(Ease.OutBack));

    /// Turns the present green, since it is full. Returns null if it is green already.
    public Tween? TransitionToGreen() => giftBoxGreenImageCanvasGroup.Alpha < 1 ? giftBoxGreenImageCanvasGroup.FadeTo(1, GreenSeconds) : null;

    public Sequence ForwardSequence(double seconds) => new Sequence()
        .Insert(0, Object.MoveTo(middle.Position, seconds).Ease(Ease.OutQuad)).Insert(0, Object.ScaleTo(Forward, seconds).Ease(Ease.OutQuad));

    void SetWaiting(Action? open)
    {
        onOpen = open;
        openButton.SetActive(open is not null);
    }

    public void Wait(Action open)
    {
        SetWaiting(open);
        Object.LocalScale = new(Forward);
        TweenUtils.SafeKill(shaking);
        shaking = ShakeSequence();
        lingeringParticles.Play();
    }

    Sequence ShakeSequence() => new Sequence().With(this).AppendWait(0.25).Append(Object.Wobble(new(0, 0, 3), 1, 6)).AppendWait(1).Repeat();

    /// Squeezes the present after a tap. It stays closed until the rewards have arrived.
    public Sequence OnUserTapSequence()
    {
        TweenUtils.SafeKill(shaking);
        lingeringParticles.Stop();
        SetWaiting(null);
        // Double tap: without a handler, a second tap would open the list of contents.
        onOpen = static () => { };
        Object.LocalAngles = default;
        return new Sequence().With(this).Append(Object.ScaleTo(new Vector3(Forward * 0.9f, Forward * 0.8f, 1), 0.4).Ease(Ease.OutQuad));
    }

    /// The lid flies off, and the box leaves room for what was in it.
    public Sequence SplitSequence() => new Sequence()
        .Insert(0, () => (closedBoxCanvasGroup.Alpha, openBoxCanvasGroup.Alpha) = (0, 1))
        .Insert(0, Object.ScaleTo(Forward, 0.5).Ease(Ease.OutBack))
        .Insert(0, splitGiftBoxTop.Object.MoveLocalTo(new(40, 110, 0), SplitSeconds).Ease(Ease.OutQuad))
        .Insert(0, splitGiftBoxTop.Object.RotateLocalTo(new(0, 0, -25), SplitSeconds))
        .Insert(0, splitGiftBoxBottom.Object.MoveLocalTo(new(0, -30, 0), SplitSeconds).Ease(Ease.OutQuad))
        .Insert(SplitSeconds / 2, openBoxCanvasGroup.FadeTo(0, SplitSeconds / 2))
        .Append(() => Object.ActiveSelf = false);

    public override void Clear()
    {
        base.Clear();
        Reset();
        foreach (var image in (ImageLoader[])[giftBoxBlueImage, giftBoxGreenImage, splitGiftBoxTop, splitGiftBoxBottom]) image.Clear();
    }
}
