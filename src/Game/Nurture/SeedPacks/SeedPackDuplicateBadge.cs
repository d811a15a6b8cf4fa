namespace Hollyrest;

/// Badge on a duplicate seed pack that says how many of its plant the player has.
public class SeedPackDuplicateBadge : Layout<NurtureData>
{
    readonly Label seedPackCount = null!;
    readonly SceneObject seedPackRoot = null!;
    readonly Ease exchangeBadgeBounceCurve = Ease.OutElastic;
    readonly RepeatingLightSheenAnimation? lightSheenAnimation;

    public override void OnCreate() => Shrink();

    protected override void Take(NurtureData plant)
    {
        Shrink();
        seedPackCount.Text = $"{plant.GetSeedPackCount()}";
    }

    public override void Clear()
    {
        base.Clear();
        Shrink();
    }

    void Shrink() => seedPackRoot.LocalScale = System.Numerics.Vector3.Zero;

    public Sequence Show() => new Sequence()
        .Append(seedPackRoot.ScaleTo(1, 1).Ease(exchangeBadgeBounceCurve))
        .Append(() => lightSheenAnimation?.ControlledRepeatSheen(0, true));

    public Sequence Hide(float duration, float delay) => new Sequence()
        .Insert(delay, seedPackRoot.ScaleTo(0, duration))
        .Append(() => lightSheenAnimation?.KillSequence());
}
