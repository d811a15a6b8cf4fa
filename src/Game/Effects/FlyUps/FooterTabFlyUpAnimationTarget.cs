using System.Numerics;

namespace Hollyrest;

/// Icon that pops up over a tab of the footer to receive rewards that belong there: water for the nursery, gifts for friends.
public class FooterTabFlyUpAnimationTarget : FlyUpAnimationTarget
{
    const float GrownScale = 1.2f, ShowSeconds = 0.7f, GrowSeconds = 0.1f, HideSeconds = 0.3f;

    readonly SceneObject footerTab = null!;

    public int CurrencyType { get; set; }

    /// Name of the tab's UITarget.
    public string Tab { get; set; } = "";

    public override void OnCreate() => footerTab.LocalScale = Vector3.Zero;

    /// Moves the icon over its tab as a side effect.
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
