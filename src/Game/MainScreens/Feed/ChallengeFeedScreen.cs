using System.Numerics;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Where the game begins: the challenges that are open now, those that are being judged, and the last ones.
public class ChallengeFeedScreen : Panel, IFooterHandler
{
    /// Of the widest card; where two of them fit, they stand side by side.
    internal const float WidestCard = 1080;

    const float Gap = 32, SecondsOfRefresh = 2, Hurry = 400, LightWay = 160;
    const string ShowAllPath = "Feed Screen/Show All";

    readonly ScrollView scrollRect = null!;
    readonly Container container = null!;
    readonly ScrollPulldownRefresher pulldownRefresher = null!;
    readonly EndlessOfferBannersContainerLayout offers = null!;
    readonly SeriesAvailableButton seriesButton = null!;
    readonly CanvasGroup light = null!;
    readonly Layout mainHeader = null!, teamsRow = null!, header = null!, card = null!, strip = null!, completedLive = null!, backToTop = null!;

    /// When one of the challenges that are open ends. A second later it is in voting, and the next one is open.
    long firstEnd = long.MaxValue;

    /// The player may have handed in gardens elsewhere. They are looked up as soon as somebody sees the feed.
    bool isOutdated;

    /// For developers: every challenge there is, as if it were open.
    bool showAll;

    /// At the lower edge, by the footer and by the way to a series.
    internal float Covered => ScreenFrame.FooterHeight + (seriesButton.IsDue ? Gap / 2 + seriesButton.Rectangle.Height : 0);

    public override void OnCreate()
    {
        ChallengeFeedScroller.Container = container;
        ChallengeCardSwapAnimation.Forget();
        this.Listen(GameEvent.OnGameDataChanged, () =>
        {
            if (!Object.IsActive) return;
            Refresh();
            scrollRect.SetToTop();
        });
        this.Listen(GameEvent.OnDesignSubmitted, () =>
        {
            scrollRect.SetToTop();
            SetDirty();
        });
        this.Listen(GameEvent.OnPlayerLevelUp, SetDirty);
        this.Listen<PushesBeginEvent>(joined => isOutdated |= Engine.IsRunning);
        // A garden that is handed in brings some.
        this.Listen<XpChangedEvent>(changed => isOutdated = true);
        this.Listen(GameEvent.OnEntriesUpdated, found =>
        {
            isOutdated = false;
            if (found is List<int> { Count: > 0 }) SetDirty();
        });
        pulldownRefresher.OnPulldown = () =>
        {
            LookForEntries();
            Tweens.After(SecondsOfRefresh, pulldownRefresher.Clear).With(this);
        };
        pulldownRefresher.OnRefreshComplete = Refresh;
        scrollRect.Moved += _ =>
        {
            // Whoever hurries past the teams has no need of them.
            if (MathF.Abs(scrollRect.Velocity.Y) > Hurry) Teams.Unfold(false);
            // It falls on the beginning. Further down, the title that is held hides what is under it with plain paper.
            light.Alpha = 1 - Math.Clamp(container.ViewRect.Y / LightWay, 0, 1);
        };
        Loop.PauseChanged += OnPause;
    }

    public override void OnEnable()
    {
        DebugMenu.AddToggle(ShowAllPath, () => showAll, all =>
        {
            showAll = all;
            SetDirty();
        });
        if (BuildSettings.IsDebugBuild) DebugMenu.SetOrderIndex("Feed Screen >", -10);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        DebugMenu.Remove(ShowAllPath);
        Engine.Get<DesignManager>()?.StopEntering();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    /// Time went on meanwhile.
    void OnPause(bool paused)
    {
        if (!paused) SetDirty();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.Now > firstEnd) SetDirty();
        if (isOutdated) LookForEntries();
    }

    /// What the player has handed in on another device isn't to be designed here, too. While one is on its way from here, its own answer comes first.
    void LookForEntries()
    {
        isOutdated = Engine.Get<DesignManager>() is { IsAnyUnheard: true };
        if (!isOutdated) _ = Engine.Get<UserManager>()?.FetchMyChallenges();
    }

    public override void Refresh()
    {
        if (NUFManager.IsChallengeFeedRefreshDisabled) return;
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout();
        if (showAll)
        {
            PushAll();
            return;
        }
        Teams.Decide();
        container.PushHeader(new HeaderData(StringConstants.Challenges.LiveChallenges, scrollRect.ScrollToTop), mainHeader);
        container.Push(Teams, teamsRow);
        offers.SetData(container);
        PushChallenges();
        ShowSeries();
        container.PushSpace(Gap + Covered);
        container.RefreshLayouts();
        // The title stays where it is while the feed is pulled down, and the flower turns below it.
        pulldownRefresher.Rectangle.AnchoredPosition = new(0, -container.GetRect(0).Height);
        offers.FillHidden(container);
        EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);
        _ = Engine.Get<FriendsManager>()?.CheckBorrowStatus();
        Get<UIAnalytics>()?.Tell();
    }

    /// As if none of them had an end.
    void PushAll()
    {
        container.PushHeader(new HeaderData(StringConstants.Challenges.LiveChallenges, scrollRect.ScrollToTop), header);
        var all = GlobalData.GameData?.Challenges.SELECT([], GameConstants.SQLFilters.ChallengeSort) ?? [];
        foreach (var challenge in all) challenge.End = 0;
        PushCards(all, card);
        container.PushSpace(Gap + ScreenFrame.FooterHeight);
        container.RefreshLayouts();
    }

    static NUFChallengeProgression? Tutorial => NUFManager.Instance?.ChallengeProgression;

    /// With them everybody begins.
    static List<ChallengeData> FirstGardens => Tutorial?.GetNufChallenges() ?? [];

    void PushChallenges()
    {
        var first = FirstGardens;
        if (first.Count > 0) PushCards(first, card);
        if (first.Count == 0 || Tutorial!.ShowLiveChallenges()) PushLiveChallenges(first.Count > 0);
    }

    /// What the player has sent a garden to is as good as in voting.
    void PushLiveChallenges(bool hasOthers)
    {
        var all = ChallengeUtils.GetLive().ToLookup(ChallengeUtils.IsSubmitted);
        var judged = ChallengeUtils.GetVoting();
        List<ChallengeData> live = [.. all[false]], voting = [.. all[true], .. judged];
        live.Sort(ChallengeUtils.LiveSort);
        firstEnd = all.SelectMany(static one => one).Where(static one => one.End > 0).Select(static one => one.End)
            .Concat(judged.Select(static one => one.End + GameConstants.Configs.VoteDuration)).DefaultIfEmpty(long.MaxValue).Min();
        voting.Sort(ChallengeUtils.VotingSort);
        if (hasOthers) container.PushSpace(Gap);
        if (live.Count > 0) PushCards(live, card);
        else if (!hasOthers) PushCards(ChallengeUtils.GetFuture().TakeLast(1), completedLive);
        PushStrip(StringConstants.Challenges.InVoting, voting);
        PushStrip(StringConstants.Challenges.ClosedChallenges, ChallengeUtils.GetPast());
        container.Push(null, backToTop);
    }

    /// One or two alone are large ones.
    void PushCards(IEnumerable<ChallengeData> challenges, Layout template)
    {
        var grid = new GridLayout(container.ContentSize.X > WidestCard && challenges.Skip(2).Any() ? 2 : 1) { Options = new(new(Gap), new(Gap, 0)) };
        var room = grid.GetCellSize(container, template);
        grid.CellSize = room with { Y = template.GetSize(room, null).Y };
        container.ChildLayout = grid;
        container.PushList(challenges, template);
    }

    /// Its title leads to it.
    void PushStrip(string title, List<ChallengeData> challenges)
    {
        container.ChildLayout = new ListLayout();
        int index = container.Count;
        container.PushHeader(new HeaderData(title, () => container.ScrollTo(index)), header);
        container.Push(challenges, strip);
        container.PushSpace(Gap / 2);
    }

    FeedTeams Teams => Get<FeedTeams>()!;

    /// The first open garden that belongs to one.
    int SeriesIndex => container.FindIndex<ChallengeData>(static challenge => challenge.HasSeries && ChallengeUtils.IsLive(challenge));

    SeriesData? Series => NUFManager.IsOver && SeriesIndex >= 0 && container[SeriesIndex] is ChallengeData member
        ? GlobalData.GameData?.Series.GetLocalized(member.SeriesId)
        : null;

    void ShowSeries()
    {
        seriesButton.Pressed = () => ChallengeFeedScroller.ScrollToChallenge(SeriesIndex);
        seriesButton.Rectangle.AnchoredPosition = new(0, ScreenFrame.FooterHeight + Gap / 2);
        seriesButton.SetData(Series);
        seriesButton.Show();
    }

    /// To a challenge by its number, or by its name with lines for blanks.
    public override void HandleLink(string link)
    {
        string? target = WebUtils.ParseQueryString(link).GetValueOrDefault("target");
        string name = Uri.UnescapeDataString(target ?? "").Replace('_', ' ');
        int index = container.FindIndex<ChallengeData>(challenge => $"{challenge.Id}" == target || challenge.Name == name);
        if (index >= 0) ChallengeFeedScroller.ScrollToChallenge(index);
        else Log.LogError("Failed to find the element to link to from link " + link, Log.Channel.Release);
    }

    public void GoToLiveChallenge(int id) => ChallengeFeedScroller.ScrollToChallenge(container.FindIndex<ChallengeData>(challenge => challenge.Id == id));

    /// For lessons that speak of the first challenge.
    public void HoldAtTop(bool hold)
    {
        if (hold) scrollRect.SetToTop();
        scrollRect.Enabled = !hold;
    }

    public void OnFooterPressed() => scrollRect.ScrollToTop();
}
