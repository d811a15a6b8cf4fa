namespace Hollyrest;

/// Scrolls a strip of prizes in an endless loop, and pauses while it is held. It handles pointer events itself, so that the card below doesn't react.
/// The strip contains its entries several times, with a separator after each copy.
public class SeriesPrizeScrollRect : Layout, IPointerDown, IPointerUp, IPointerClick
{
    readonly ScrollView contentScrollRect = null!;
    readonly Container contentContainer = null!;

    bool play, autoScrollToRight, isHeld;
    int itemCount;

    /// Units a second.
    public float AutoScrollSpeed { get; set; } = 0.15f;
    public bool StartScrollToTheRight { get; set; } = true;

    /// The length after which the strip repeats.
    public float OffsetScrollSize =>
        contentContainer.IsValidIndex(itemCount) && contentContainer.GetRect(itemCount) is var last ? last.Position.X + last.Size.X : 0;
    public float StartingRectPosition => -OffsetScrollSize;
    public float LeftScrollingLimit => -OffsetScrollSize;
    public float RightScrollingLimit => -2 * OffsetScrollSize;

    float Position
    {
        get => contentScrollRect.Content.AnchoredPosition.X;
        set => contentScrollRect.Content.AnchoredPosition = contentScrollRect.Content.AnchoredPosition with { X = value };
    }

    /// Takes the number of entries in one copy, without the separator.
    public override void SetData(object? data)
    {
        base.SetData(data);
        (itemCount, autoScrollToRight) = (data as int? ?? 0, StartScrollToTheRight);
        SetStartingRectPosition();
    }

    public void SetStartingRectPosition() => Position = StartingRectPosition;

    public void PlayScrolling()
    {
        if (contentContainer.Count == 0) return;
        play = true;
        SetStartingRectPosition();
    }

    public void StopScrolling() => play = isHeld = false;

    public void OnPointerDown(PointerEvent e) => isHeld = true;
    public void OnPointerUp(PointerEvent e) => isHeld = false;
    public void OnPointerClick(PointerEvent e) { }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!play || isHeld || contentScrollRect.IsDragging) return;
        float next = Position + (autoScrollToRight ? -AutoScrollSpeed : AutoScrollSpeed) * Loop.Delta;
        Position = next < RightScrollingLimit ? next + OffsetScrollSize : next > LeftScrollingLimit ? next - OffsetScrollSize : next;
    }
}
