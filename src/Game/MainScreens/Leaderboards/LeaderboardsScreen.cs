using Verrow.Common.TopEntries;

namespace Hollyrest;

/// The best gardens, and how everybody does.
public class LeaderboardsScreen : Panel, IFooterHandler
{
    const float BottomSpace = 24;

    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Layout topLooksSectionTemplate = null!, leaderboardsTitleTemplate = null!, leaderboardSectionTemplate = null!;

    List<TopUserEntryDto> topLooks = [];
    List<LeaderboardSectionData>? leaderboards;
    bool isLoading;

    public override void Open()
    {
        EventManager.Invoke(NUFEvent.LeaderboardOpened);
        _ = LoadPageData();
    }

    bool IsOpen => this.Exists() && Object.IsActive;

    /// What was here before stays until there is something new.
    async Task LoadPageData()
    {
        if (isLoading || Engine.Get<LeaderboardsManager>() is not { } manager) return;
        isLoading = true;
        if (leaderboards is null) pendingBlocker.Block(true);
        do
        {
            await Wait.While(() => IsOpen && ConnectionManager.IsCutOff);
            try
            {
                var (looks, boards) = (manager.GetTopLooks(), manager.FetchLeaderboards());
                await Task.WhenAll(looks, boards);
                (topLooks, leaderboards) = (looks.Result, boards.Result is { Count: > 0 } some ? some : leaderboards);
            }
            catch (Exception exception) { Log.LogException(exception); }
        }
        while (IsOpen && ConnectionManager.IsCutOff);
        isLoading = false;
        if (!this.Exists()) return;
        pendingBlocker.Block(false);
        SetDirty();
    }

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout();
        if (topLooks.Count > 0) container.Push(topLooks, topLooksSectionTemplate);
        if (leaderboards is { Count: > 0 })
        {
            container.Push(Loc.Get("Leaderboards"), leaderboardsTitleTemplate);
            container.PushList(leaderboards, leaderboardSectionTemplate);
        }
        container.PushSpace(BottomSpace + ScreenFrame.FooterHeight);
        container.RefreshLayouts();
    }

    public void OnFooterPressed() => scrollRect.ScrollToTop();

    public override void HandleLink(string link) => scrollRect.SetToTop();
}
