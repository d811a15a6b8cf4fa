using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// One leaderboard, from the best on. It gets longer towards where somebody looks, and the player's own place waits at the edge until it is in sight.
public class LeaderboardSection : Layout
{
    const int LeaderboardRange = 100;

    /// Of the way that has been scrolled.
    const float NearEnd = 0.75f;

    readonly Label titleLabel = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly LeaderboardItem myLeaderboardItem = null!, item = null!;

    LeaderboardSectionData? data;
    bool isFetching, isComplete;

    public override void OnCreate()
    {
        scrollRect.Moved += _ => OnMoved();
        myLeaderboardItem.Pressed = ShowMyself;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        titleLabel.Text = this.data.Title;
        isComplete = false;
        if (this.data.UserItemData is { } own) myLeaderboardItem.SetData(own);
        Show(this.data.LeaderboardItemsData);
        scrollRect.SetToTop();
        UpdateMyPosition();
    }

    void Show(List<LeaderboardItemData> places)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(6, 0), padding: new(32, 0));
        container.PushList(places, item);
        container.RefreshLayouts();
    }

    void OnMoved()
    {
        UpdateMyPosition();
        if (scrollRect.NormalizedPosition.X > NearEnd) _ = FetchMoreEntries();
    }

    /// Until the player's own step has come into sight.
    void UpdateMyPosition() => myLeaderboardItem.SetActive(data?.UserItemData is { Position: > 0 } own
        && !container.Instances.OfType<LeaderboardItem>().Any(place => place.Position == own.Position && container.Overlaps(place.Index)));

    async Task FetchMoreEntries()
    {
        if (isFetching || isComplete || data is not { } shown || container.Count == 0 || container[^1] is not LeaderboardItemData last) return;
        isFetching = true;
        var page = await Fetch(shown, last.Position + 1);
        isFetching = false;
        if (!this.Exists() || data != shown) return;
        isComplete = page is null;
        container.PushList(page?.LeaderboardItemsData, item);
    }

    static Task<LeaderboardSectionData?> Fetch(LeaderboardSectionData section, long start)
    {
        section.FetchProcess.QueryParams = new() { ["start"] = start.ToString(CultureInfo.InvariantCulture), ["pageSize"] = LeaderboardRange.ToString(CultureInfo.InvariantCulture) };
        return section.FetchProcess.Fetch();
    }

    /// All the way there, if need be with what lies between.
    async void ShowMyself()
    {
        if (data?.UserItemData is not { } own) return;
        try
        {
            while (this.Exists() && !isFetching && !isComplete && container[^1] is LeaderboardItemData last && last.Position < own.Position) await FetchMoreEntries();
            if (this.Exists() && container.FindIndex<LeaderboardItemData>(place => place.Position == own.Position) is >= 0 and var index)
                _ = container.ScrollTo(index, offset: (container.ViewSize.X - myLeaderboardItem.RectTransform.Width) / 2);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        data = null;
    }
}
