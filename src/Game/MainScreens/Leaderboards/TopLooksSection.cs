namespace Hollyrest;

/// Carousel of the best gardens of recent challenges, each below the name of its challenge.
public class TopLooksSection : Layout
{
    const float Gap = 24;

    readonly Container titleContainer = null!, contentContainer = null!;
    readonly TopLooksTitle title = null!;
    readonly TopLooksItem item = null!;

    List<TopLooksItemData>? data;

    /// Width for which the pages were laid out.
    float width;

    TopLooksScrollRect ScrollRect => field ??= Get<TopLooksScrollRect>()!;

    /// <inheritdoc cref="LeaderboardSection.SetData"/>
    public override void SetData(object? data)
    {
        var before = (this.data, width);
        base.SetData(data);
        if (!CheckData(data, ref this.data) || (this.data, width = RectTransform.Width) == before) return;
        var challenges = this.data.ConvertAll(GetChallengeName);
        var titles = challenges.Distinct().ToList();
        Fill(titleContainer, titles, title, new(0, 0));
        float page = item.GetSize(RectTransform.Size, data).X;
        // The padding centres the first and the last page, too.
        Fill(contentContainer, this.data, item, new(Gap, (RectTransform.Width - page) / 2));
        ScrollRect.SetPages(challenges.ConvertAll(titles.IndexOf), page + Gap, title.RectTransform.Width);
    }

    static void Fill<T>(Container container, IEnumerable<T> entries, Layout template, System.Numerics.Vector2 gapAndEdge)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(gapAndEdge.X, 0), padding: new(gapAndEdge.Y, 0));
        container.PushList(entries, template);
        container.RefreshLayouts();
    }

    static string GetChallengeName(TopLooksItemData one) =>
        GlobalData.GameData?.Challenges.GetLocalized(EntryUtils.Parse(one.Top.EntryId ?? "").Challenge)?.Name ?? "";

    public override void Clear()
    {
        base.Clear();
        ScrollRect.Clear();
        titleContainer.Clear();
        contentContainer.Clear();
        data = null;
    }
}
