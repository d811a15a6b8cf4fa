using System.Numerics;

namespace Hollyrest;

/// Opening animation for the popup of an endless offer: first its steps fly in from below, then its arrows. Afterwards, the arrows shimmer in turn.
public class EndlessOfferPopupAnim : Component, IPopupAnimation
{
    const float StartOffset = 1024;
    const double Start = 0.2, StaggerSeconds = 0.12, ItemSeconds = 0.6, ArrowDelay = 0.35, ArrowSeconds = 0.5, DelayBetweenArrows = 0.1;
    const double ShineDelay = 0.5, ShineSeconds = 1.3, ShinePause = 4;

    readonly Container container = null!;

    readonly SceneObject arrowsOneColumnRoot = null!, arrowsTwoColumnRoot = null!;

    List<EndlessOfferArrow> arrowsOneColumns = [], arrowsTwoColumns = [];
    Sequence? openSequence, repeatingShine;
    bool hasData, isOneColumn;

    public override void OnCreate() => (arrowsOneColumns, arrowsTwoColumns) = (ArrowsOf(arrowsOneColumnRoot), ArrowsOf(arrowsTwoColumnRoot));

    static List<EndlessOfferArrow> ArrowsOf(SceneObject root) => [.. root.AllBelow<EndlessOfferArrow>(inactive: true)];

    public void Set(bool hasData, bool isOneColumn) => (this.hasData, this.isOneColumn) = (hasData, isOneColumn);

    public Sequence? GetOpenTween()
    {
        var opening = Popups.GetDefaultOpenTween(Object);
        if (!hasData || container.Count == 0) return opening;
        return openSequence = opening
            .Insert(0, MoveItemsIn())
            .Insert(Start, MoveArrowsIn(arrowsOneColumns))
            .Insert(Start, MoveArrowsIn(arrowsTwoColumns))
            .Then(StartRepeatingShineAnim);
    }

    public void FinishOpening() => openSequence?.Complete();

    Sequence MoveItemsIn()
    {
        var sequence = new Sequence();
        float from = container.GetRect(0).Y + StartOffset;
        for (int i = 0; i < container.Count; i++)
        {
            var place = container.GetRect(i);
            container.ModifyRect(i, new(new(place.X, from), place.Size), updateOtherRects: false, updateSize: false, setRect: true);
            sequence.Insert(
                Start + StaggerSeconds * i, container.AnimateRect(i, place, (float)ItemSeconds, Ease.OutBack, moveOtherRects: false, setRect: true));
        }
        return sequence;
    }

    Sequence MoveArrowsIn(List<EndlessOfferArrow> arrows)
    {
        var sequence = new Sequence();
        float from = -container.GetRect(container.Count - 1).Y;
        for (int i = 0; i < arrows.Count; i++)
        {
            var arrow = arrows[i].AnimTransform.Object;
            // Arrows are turned towards the next step, but all of them rise like the steps.
            arrow.LocalPosition = Vector3.Transform(new(0, from, 0), Quaternion.Inverse(arrows[i].Object.LocalRotation));
            sequence.Insert(ArrowDelay + StaggerSeconds * i, arrow.MoveLocalTo(default, ArrowSeconds).Ease(Ease.OutBack));
        }
        return sequence;
    }

    public void StartRepeatingShineAnim()
    {
        StopRepeatingShineAnim();
        var arrows = isOneColumn ? arrowsOneColumns : arrowsTwoColumns;
        repeatingShine = new Sequence().Insert(0, ShineOnFirst);
        for (int i = 0; i < arrows.Count; i++)
        {
            var arrow = arrows[i];
            repeatingShine.Insert(ShineDelay + i * ShineSeconds / arrows.Count, () => arrow.ShimmerSequence());
        }
        repeatingShine.AppendWait(ShinePause).Repeat();
    }

    /// Shows one arrow fewer than there are steps left, since each leads from one step to the next.
    public Sequence ShowArrows(int stepsLeft)
    {
        var sequence = new Sequence();
        foreach (var (i, arrow) in (isOneColumn ? arrowsOneColumns : arrowsTwoColumns).Take(stepsLeft - 1).Index())
            sequence.Insert(DelayBetweenArrows * i, arrow.BounceBackInSequence());
        return sequence;
    }

    public void StopRepeatingShineAnim()
    {
        TweenUtils.SafeKill(repeatingShine);
        foreach (var arrow in arrowsOneColumns.Concat(arrowsTwoColumns)) arrow.Rest();
    }

    /// The first step has no view while it is scrolled out of sight.
    void ShineOnFirst()
    {
        if (container.Instances.FirstOrDefault() is IEndlessOfferItem { CanClaim: true } first) first.AnimateSheen();
    }

    public Sequence? GetCloseTween()
    {
        TweenUtils.SafeKill(openSequence);
        StopRepeatingShineAnim();
        return null;
    }
}
