namespace Hollyrest;

/// An item that was just won pops up in its place.
public class NurtureItemButtonRewardAnimation : Component
{
    const double Pause = 0.5, PopSeconds = 0.8;

    readonly CanvasGroup item = null!;
    readonly SceneObject badge = null!;
    readonly Ease popCurve = Ease.OutBack;

    Sequence? claim;

    public void PrepareForClaimAnimation(bool prepare) => (item.Object.LocalScale, item.Alpha) = (new(prepare ? 0.5f : 1), prepare ? 0 : 1);

    public void Play()
    {
        TweenUtils.SafeKill(claim);
        PrepareForClaimAnimation(true);
        badge.ActiveSelf = false;
        claim = new Sequence()
            .Insert(Pause, item.FadeTo(1, 0.5))
            .Insert(Pause, item.ScaleTo(1, PopSeconds).Ease(popCurve))
            .Insert(Pause + PopSeconds, () =>
            {
                badge.ActiveSelf = true;
                AnimUtils.GetOpenTween(badge);
            });
    }
}
