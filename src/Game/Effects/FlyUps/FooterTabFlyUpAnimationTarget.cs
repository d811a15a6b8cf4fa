using System.Numerics;

namespace Hollyrest;

/// A tab of the footer that pops up for what belongs behind it: water for the nursery, gifts for the friends.
public class FooterTabFlyUpAnimationTarget : FlyUpAnimationTarget
{
    const float GrownScale = 1.2f, ShowSeconds = 0.7f, GrowSeconds = 0.1f, HideSeconds = 0.3f;

    readonly SceneObject footerTab = null!;

    public int CurrencyType { get; set; }

    /// The tab's name as a target.
    public string Tab { get; set; } = "";

    public override void OnCreate() => footerTab.LocalScale = Vector3.Zero;

    /// Goes to the tab that it asks about.
    public override bool IsAvailable(FlyUpAnimation flyUp)
    {
        if (flyUp.LineItem.id != CurrencyType || CanvasManager.Instance?.FindUITarget(Tab) is not { } tab) return false;
        footerTab.Position = new(tab.Rectangle.WorldArea.Center, 0);
        return true;
    }

    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) => footerTab.Position;

    public override Sequence TargetSequence(FlyUpAnimation flyUp) => new Sequence()
        .Insert(0, footerTab.ScaleTo(1, ShowSeconds))
        .Insert(0, Landing(flyUp, "SingleVerticalToTarget"))
        .Append(footerTab.ScaleTo(GrownScale, GrowSeconds).Ease(Ease.InQuad))
        .Append(footerTab.ScaleTo(0, HideSeconds).Ease(Ease.InQuad));
}
