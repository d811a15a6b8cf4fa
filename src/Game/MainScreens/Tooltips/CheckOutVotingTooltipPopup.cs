namespace Hollyrest;

/// Invites to vote, with a thumb that goes up.
public class CheckOutVotingTooltipPopup : TooltipPopup
{
    const float StartDelay = 0.5f, PopSeconds = 0.3f, SettleDelay = 0.5f, SettleSeconds = 1, PoppedScale = 1.2f, TiltAngle = 20;

    readonly SceneObject thumbsUpIcon = null!;
    readonly Particles particlePop = null!;

    Sequence? thumb;

    public override void SetData(object? data)
    {
        base.SetData(data);
        TweenUtils.SafeKill(thumb);
        thumbsUpIcon.LocalScale = default;
        thumb = new Sequence()
            .Insert(StartDelay, particlePop.Play)
            .Insert(StartDelay, thumbsUpIcon.ScaleTo(PoppedScale, PopSeconds))
            .Insert(StartDelay, thumbsUpIcon.RotateTo(new(0, 0, TiltAngle), PopSeconds))
            .Insert(StartDelay + SettleDelay, thumbsUpIcon.ScaleTo(1, SettleSeconds))
            .Insert(StartDelay + SettleDelay, thumbsUpIcon.RotateTo(default, SettleSeconds));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(thumb);
    }
}
