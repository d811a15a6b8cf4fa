namespace Hollyrest;

/// Invites to vote, with a thumb that goes up.
public class CheckOutVotingTooltipPopup : TooltipPopup
{
    const float WaitsFor = 0.5f, PopSeconds = 0.3f, CalmsDownAfter = 0.5f, CalmsDownFor = 1, Popped = 1.2f, Tilted = 20;

    readonly SceneObject thumbsUpIcon = null!;
    readonly Particles particlePop = null!;

    Sequence? thumb;

    public override void SetData(object? data)
    {
        base.SetData(data);
        TweenUtils.SafeKill(thumb);
        thumbsUpIcon.LocalScale = default;
        thumb = new Sequence()
            .Insert(WaitsFor, particlePop.Play)
            .Insert(WaitsFor, thumbsUpIcon.ScaleTo(Popped, PopSeconds))
            .Insert(WaitsFor, thumbsUpIcon.RotateTo(new(0, 0, Tilted), PopSeconds))
            .Insert(WaitsFor + CalmsDownAfter, thumbsUpIcon.ScaleTo(1, CalmsDownFor))
            .Insert(WaitsFor + CalmsDownAfter, thumbsUpIcon.RotateTo(default, CalmsDownFor));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(thumb);
    }
}
