namespace Hollyrest;

/// Badge that marks the player's first seed pack of a plant as new.
public class NewSeedPackBadge : Component
{
    readonly SceneObject background = null!;
    readonly Ease backgroundBounceCurve = Ease.OutElastic;

    public override void OnCreate() => Hide();

    public void Hide() => background.LocalScale = System.Numerics.Vector3.Zero;
    public Sequence PopInSequence() => new Sequence().Insert(0, background.ScaleTo(1, 1).Ease(backgroundBounceCurve));
    public Sequence HideSequence() => new Sequence().Insert(0, background.ScaleTo(0, 0.2));
}
