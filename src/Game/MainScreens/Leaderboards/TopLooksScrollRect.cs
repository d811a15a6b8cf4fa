namespace Hollyrest;

/// Carousel that snaps to whole pages after a swipe or a drag, and turns them by itself while idle, to the last and back. Consecutive pages can share a title,
/// and the titles scroll along.
public class TopLooksScrollRect : Component
{
    const float MinSwipeSpeed = 500, MaxIdleSpeed = 20, SnapSeconds = 0.35f, TurnSeconds = 0.8f, SecondsToAutoScroll = 5;

    readonly ScrollView contentScrollRect = null!, titleScrollRect = null!;

    /// Index of the title for each page.
    IReadOnlyList<int> titles = [];
    float pageWidth, titleWidth, idle;
    int direction = 1;
    bool wasDragging;
    Sequence? move;

    int Last => titles.Count - 1;

    /// Scroll position in pages: 1.5 is halfway between the second and the third.
    float Position => Math.Clamp(-contentScrollRect.Content.AnchoredPosition.X / pageWidth, 0, Last);

    public override void OnCreate() => contentScrollRect.Moved += _ => MoveTitles();
    public override void OnDisable() => Clear();

    /// Begins with the first page.
    public void SetPages(IReadOnlyList<int> titles, float pageWidth, float titleWidth)
    {
        Clear();
        (this.titles, this.pageWidth, this.titleWidth, direction, idle) = (titles, pageWidth, titleWidth, 1, 0);
        contentScrollRect.SetToTop();
        titleScrollRect.SetToTop();
    }

    void MoveTitles()
    {
        if (titles.Count == 0) return;
        int page = (int)Position, next = Math.Min(page + 1, Last);
        titleScrollRect.SetToHorizontalPosition(-titleWidth * float.Lerp(titles[page], titles[next], Position - page));
    }

    public override void OnUpdate()
    {
        if (titles.Count < 2 || move is { IsPlaying: true } && !contentScrollRect.IsDragging) return;
        float speed = contentScrollRect.Velocity.X;
        if (contentScrollRect.IsDragging)
        {
            Clear();
            (wasDragging, idle) = (true, 0);
        }
        else if (wasDragging && MathF.Abs(speed) > MinSwipeSpeed) Turn(speed < 0 ? (int)Position + 1 : (int)MathF.Ceiling(Position) - 1, SnapSeconds);
        // The mouse wheel may still scroll the pages.
        else if (!wasDragging && MathF.Abs(speed) > MaxIdleSpeed) idle = 0;
        else if (MathF.Abs(Position - MathF.Round(Position)) > 0.001f) Turn((int)MathF.Round(Position), SnapSeconds);
        else if ((idle += Loop.Delta) > SecondsToAutoScroll)
        {
            int page = (int)MathF.Round(Position);
            if (page == 0 || page == Last) direction = page == 0 ? 1 : -1;
            Turn(page + direction, TurnSeconds);
        }
    }

    void Turn(int page, float seconds)
    {
        (wasDragging, idle) = (false, 0);
        move = contentScrollRect.Goto(seconds, -Math.Clamp(page, 0, Last) * pageWidth, max: -1).Ease(Ease.OutCubic);
    }

    public void Clear() => TweenUtils.SafeKill(move);
}
