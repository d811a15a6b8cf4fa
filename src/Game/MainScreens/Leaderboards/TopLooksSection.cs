using Verrow.Common.TopEntries;

namespace Hollyrest;

/// The best gardens of the last challenges, one at a time. Left alone, it turns its pages by itself.
public class TopLooksSection : Layout
{
    public const int OfEachChallenge = 5;

    const float Gap = 24, SnapSeconds = 0.3f, TurnSeconds = 0.8f, SecondsToAutoScroll = 5;

    readonly Label titleLabel = null!;
    readonly Container contentContainer = null!;
    readonly ScrollView scrollRect = null!;
    readonly TopLooksItem item = null!;

    List<TopUserEntryDto>? data;
    Sequence? move;
    float idle;
    int page;
    bool wasDragging;

    float PageWidth => item.RectTransform.Width + Gap;
    int NearestPage => Math.Clamp((int)MathF.Round(-scrollRect.Content.AnchoredPosition.X / PageWidth), 0, Math.Max(0, contentContainer.Count - 1));

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        contentContainer.Clear();
        // The first and the last stand in the middle, too.
        contentContainer.ChildLayout = new ListLayout(spacing: new(Gap, 0), padding: new((RectTransform.Width - item.RectTransform.Width) / 2, 0));
        contentContainer.PushList(this.data, item);
        contentContainer.RefreshLayouts();
        (page, idle) = (0, 0);
        TweenUtils.SafeKill(move);
        scrollRect.SetToTop();
        ShowTitle();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is not { Count: > 1 }) return;
        if (scrollRect.IsDragging)
        {
            (wasDragging, idle) = (true, 0);
            TweenUtils.SafeKill(move);
        }
        else if (wasDragging) Settle();
        else if ((idle += Loop.Delta) > SecondsToAutoScroll) Turn((page + 1) % data.Count, TurnSeconds);
    }

    /// On the next page after a swipe, else on the nearest.
    void Settle()
    {
        wasDragging = false;
        int nearest = NearestPage;
        if (nearest == page && MathF.Abs(scrollRect.Velocity.X) > 500) nearest = Math.Clamp(page - MathF.Sign(scrollRect.Velocity.X), 0, contentContainer.Count - 1);
        Turn(nearest, SnapSeconds);
    }

    void Turn(int to, float seconds)
    {
        (page, idle) = (to, 0);
        TweenUtils.SafeKill(move);
        move = scrollRect.Goto(seconds, -page * PageWidth, max: -1);
        ShowTitle();
    }

    void ShowTitle() => titleLabel.Text = data.Get(page)?.EntryId?.Split('_') is [_, _, var challenge] && int.TryParse(challenge, out int id) ? GlobalData.GameData?.Challenges.GetLocalized(id)?.Name ?? "" : "";

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(move);
        contentContainer.Clear();
        data = null;
    }
}
