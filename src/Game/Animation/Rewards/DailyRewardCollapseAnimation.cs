using System.Numerics;

namespace Hollyrest;

/// Lets the daily reward's button shrink once the reward is claimed, and the list around it close up. Open means claimed.
public class DailyRewardCollapseAnimation : ToggleAnimation
{
    /// Row that contains the button. The default is the surrounding StoreButton.
    readonly Layout? storeButtonDailyReward;

    readonly Rectangle activeLayout = null!, claimedLayout = null!;
    readonly List<DailyRewardRTPair> transformingContent = [];
    readonly List<CanvasGroup> appearingContent = [], disappearingContent = [], alwaysHiddenContent = [];

    float activeLayoutInitialHeight, claimedLayoutInitialHeight;
    Sequence? rowSequence;

    public Ease AnimationCurve { get; set; } = Ease.InOutCubic;

    public bool IsAnimating => Sequence is { IsActive: true };

    Container? ParentContainer => Object.Above<Container>();
    int Row => (storeButtonDailyReward ?? Object.Above<StoreButton>()!).Index;

    public override void OnCreate()
    {
        claimedLayout.AnchoredPosition = Vector2.Zero;
        foreach (var group in alwaysHiddenContent.Concat(appearingContent)) group.Alpha = 0;
        foreach (var pair in transformingContent) pair.SaveInitialStates();
        (activeLayoutInitialHeight, claimedLayoutInitialHeight) = (activeLayout.Height, claimedLayout.Height);
    }

    public override void OnDisable() => TweenUtils.SafeKill(Sequence);

    public override void Set(bool open)
    {
        if (IsAnimating) return;
        if (open) SetCollapsed();
        else SetExpanded();
    }

    public void SetExpanded()
    {
        IsOpen = false;
        foreach (var pair in transformingContent) pair.LoadInitialStates();
        Show(claimed: false);
    }

    public void SetCollapsed()
    {
        IsOpen = true;
        foreach (var pair in transformingContent) RTState.Of(pair.ClaimedRT).Set(pair.ActiveRT);
        Show(claimed: true);
    }

    void Show(bool claimed)
    {
        foreach (var group in appearingContent) group.Alpha = claimed ? 1 : 0;
        foreach (var group in disappearingContent) group.Alpha = claimed ? 0 : 1;
        SetContainerSize(claimed);
    }

    public override void Play(bool open) => PlaySequence(open);

    public Sequence PlaySequence(bool collapse)
    {
        TweenUtils.SafeKill(Sequence);
        Sequence = new Sequence().Insert(0, () => AnimateContainer(collapse)).Ease(AnimationCurve);
        foreach (var group in appearingContent) Sequence.Insert(0, group.FadeTo(collapse ? 1 : 0, Duration));
        foreach (var group in disappearingContent) Sequence.Insert(0, group.FadeTo(collapse ? 0 : 1, Duration));
        foreach (var pair in transformingContent)
        {
            var end = collapse ? RTState.Of(pair.ClaimedRT) : pair.ActiveInitialState;
            Sequence.Insert(0, pair.ActiveRT.Object.ResizeTo(end.SizeDelta, Duration)).Insert(0, pair.ActiveRT.Object.MoveLocalTo(end.LocalPosition, Duration));
        }
        return Sequence;
    }

    float HeightWhen(bool collapsed) => collapsed ? claimedLayoutInitialHeight : activeLayoutInitialHeight;

    public void SetContainerSize(bool collapsed)
    {
        if (ParentContainer is not { } list || !list.IsValidIndex(Row)) return;
        var rect = list.GetRect(Row);
        list.ModifyRect(Row, new(rect.Position, rect.Size with { Y = HeightWhen(collapsed) }));
    }

    /// Runs outside the button's sequence, so that the row reaches its final height even if that sequence is killed.
    public void AnimateContainer(bool collapse)
    {
        TweenUtils.SafeKill(rowSequence);
        if (ParentContainer is { } list && list.IsValidIndex(Row))
            rowSequence = list.AnimateRectSize(Row, HeightWhen(collapse), Duration, AnimationCurve);
    }
}
