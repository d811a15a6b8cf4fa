using System.Globalization;
using System.Numerics;
using static Verrow.Common.LeaderboardsEnums;

namespace Hollyrest;

/// One leaderboard, as a horizontal list that loads more pages while it is scrolled. The player's own item is pinned to the edge while its place is out of
/// sight.
public class LeaderboardSection : Layout
{
    const int LeaderboardRange = 100, ItemsToShowBackToTopButton = 10;

    /// Normalised scroll positions, from 0 to 1, beyond which the previous or the next page is fetched.
    const float NearStart = 0.25f, NearEnd = 0.75f;

    readonly Label titleLabel = null!;
    readonly Icon seasonIcon = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly LeaderboardItem myLeaderboardItem = null!, item = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Button backToTop = null!, infoButton = null!, titleButton = null!;

    LeaderboardSectionData? data;
    LeaderboardItemData? own;
    List<LeaderboardItemData> places = [];
    bool isFetching, isMyItemInHigherPosition;

    public override void OnCreate()
    {
        scrollRect.Moved += _ => OnMoved();
        myLeaderboardItem.Pressed = ScrollToOwnRank;
    }

    /// Keeps the scroll position when the screen around it is refreshed with the same data.
    public override void SetData(object? data)
    {
        var before = this.data;
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        if (this.data == before)
        {
            UpdateEdges();
            return;
        }
        titleLabel.Text = this.data.Title;
        ShowSeason(this.data.Season);
        infoButton.SetActive(this.data.FetchProcess.ShowInfo is not null);
        titleButton.Interactable = this.data.FetchProcess.ShowInfo is not null;
        SetMyPosition(this.data.UserItemData);
        ShowFirstPage();
    }

    void ShowSeason(LeaderboardSeasons season)
    {
        seasonIcon.SetActive(season != LeaderboardSeasons.Unknown);
        (seasonIcon.Kind, seasonIcon.Color) = season switch
        {
            LeaderboardSeasons.Winter => ("Snowflake", GameConstants.Colors.WinterSkyBlue),
            LeaderboardSeasons.Spring => ("Flower", GameConstants.Colors.TypeGreen),
            LeaderboardSeasons.Summer => ("WhiteBalanceSunny", GameConstants.Colors.SummerOrange),
            _ => ("LeafMaple", GameConstants.Colors.SaleBundleRed),
        };
        titleLabel.Color = season == LeaderboardSeasons.Unknown ? Styles.Get<Color>("ink") : seasonIcon.Color;
    }

    void ShowFirstPage()
    {
        Show(data?.LeaderboardItemsData ?? []);
        scrollRect.SetToTop();
        UpdateEdges();
    }

    void Show(List<LeaderboardItemData> places)
    {
        this.places = places;
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(LeaderboardItem.Spacing, 0), padding: new(LeaderboardItem.ListPadding, 0));
        container.PushList(places, item);
        container.RefreshLayouts();
    }

    // ---- own rank and back button ----

    void OnMoved()
    {
        UpdateEdges();
        if (scrollRect.NormalizedPosition.X > NearEnd) _ = FetchMoreEntries();
        else if (scrollRect.NormalizedPosition.X < NearStart) _ = FetchHigherEntries();
    }

    void UpdateEdges()
    {
        UpdateMyPosition();
        backToTop.SetActive(container.FirstIndex >= ItemsToShowBackToTopButton && !isMyItemInHigherPosition);
    }

    void SetMyPosition(LeaderboardItemData? own)
    {
        this.own = own;
        if (own is not null) myLeaderboardItem.SetData(own);
    }

    void UpdateMyPosition()
    {
        int index = places.FindIndex(place => place.Position == own?.Position);
        bool isAway = own is { Position: > 0 } && places.Count > 0 && (index < 0 || !container.Overlaps(index));
        isMyItemInHigherPosition = isAway && own!.Position < places[Math.Clamp(container.FirstIndex, 0, places.Count - 1)].Position;
        myLeaderboardItem.PinToEdge(container, isAway, isMyItemInHigherPosition);
    }

    // ---- loading more ----

    async Task FetchMoreEntries()
    {
        if (places.Count == 0 || await Fetch(places[^1].Position + 1, LeaderboardRange) is not { LeaderboardItemsData: var page }) return;
        places = [.. places, .. page];
        container.PushList(page, item);
    }

    /// Prepends the previous page, and corrects the scroll position so that the visible items don't move.
    async Task FetchHigherEntries()
    {
        if (places.Count == 0 || places[0].Position <= 1) return;
        long start = Math.Max(1, places[0].Position - LeaderboardRange);
        if (await Fetch(start, places[0].Position - start) is not { LeaderboardItemsData: { Count: > 0 } page }) return;
        float scrolled = scrollRect.Content.AnchoredPosition.X;
        Show([.. page, .. places]);
        float added = page.Count * (item.RectTransform.Width + LeaderboardItem.Spacing);
        scrollRect.Content.AnchoredPosition = scrollRect.Content.AnchoredPosition with { X = scrolled - added };
        container.UpdateLayouts();
    }

    /// Null if the request failed, another one is pending, or the response is stale because another leaderboard is shown by then.
    async Task<LeaderboardSectionData?> Fetch(long start, long count)
    {
        if (isFetching || data is not { } shown) return null;
        isFetching = true;
        shown.FetchProcess.QueryParams = new()
        {
            ["start"] = start.ToString(CultureInfo.InvariantCulture),
            ["pageSize"] = count.ToString(CultureInfo.InvariantCulture),
        };
        var page = await shown.FetchProcess.Fetch();
        isFetching = false;
        return this.Exists() && data == shown ? page : null;
    }

    /// Scrolls to the player's own rank. If that isn't loaded, the ranks around it are fetched and replace the list.
    async void ScrollToOwnRank()
    {
        try
        {
            // Only one request runs at a time, and another page may still be loading.
            while (isFetching) await Wait.While(() => isFetching);
            if (!this.Exists() || places.Count == 0) return;
            bool isFar = own is not null && (own.Position < places[0].Position || own.Position > places[^1].Position);
            if (isFar)
            {
                var fetching = Fetch(Math.Max(1, own!.Position - LeaderboardRange / 2), LeaderboardRange);
                if (await pendingBlocker.While(fetching) is not { LeaderboardItemsData: { Count: > 0 } around } page) return;
                Show(around);
                if (page.UserItemData is { } now && now.Position != own.Position) SetMyPosition(now);
            }
            int index = places.FindIndex(place => place.Position == own?.Position);
            if (index < 0) return;
            float middle = (container.ViewSize.X - item.RectTransform.Width) / 2;
            if (isFar) scrollRect.SetToHorizontalPosition(middle - container.GetRect(index).X);
            else _ = container.ScrollTo(index, offset: middle);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public void OnInfoPressed() => data?.FetchProcess.ShowInfo?.Invoke();

    public void BackToTop()
    {
        if (places.Count > 0 && places[0].Position == 1) scrollRect.ScrollToTop();
        else ShowFirstPage();
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        myLeaderboardItem.Clear();
        (data, own, places) = (null, null, []);
    }
}
