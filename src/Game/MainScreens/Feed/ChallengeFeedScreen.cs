using System.Numerics;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Home screen of the game: lists the live challenges, those in voting, and the closed ones.
public class ChallengeFeedScreen : Panel, IFooterHandler
{
    /// Largest width of the feed, in canvas units, with a single column of cards. In a wider feed, three or more cards stand in two columns.
    internal const float MaxSingleColumnWidth = 1080;

    const float Gap = 32, RefreshSeconds = 2, QuickScrollSpeed = 400, LightFadeDistance = 160;
    const string ShowAllPath = "Feed Screen/Show All";

    readonly ScrollView scrollRect = null!;
    readonly Container container = null!;
    readonly ScrollPulldownRefresher pulldownRefresher = null!;
    readonly EndlessOfferBannersContainerLayout offers = null!;
    readonly SeriesAvailableButton seriesButton = null!;
    readonly CanvasGroup light = null!;
    readonly Layout mainHeader = null!, teamsRow = null!, header = null!, card = null!, strip = null!, completedLive = null!, backToTop = null!;

    /// Unix seconds at which the next live challenge or vote ends. The feed refreshes one second later.
    long firstEnd = long.MaxValue;

    /// Set when the player may have submitted gardens on another device. The next update of the feed fetches the entries again.
    bool isOutdated;

    /// Debug option: lists every challenge as if it were live.
    bool showAll;

    /// Height at the lower edge that the footer and the series button cover.
    internal float BottomInset => ScreenFrame.FooterHeight + (seriesButton.HasPendingSeries ? Gap / 2 + seriesButton.Rectangle.Height : 0);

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
        this.Listen<UserChannelJoinedEvent>(joined => isOutdated |= Engine.IsRunning);
        // Submitting a garden on another device grants XP, which the server reports here.
        this.Listen<XpChangedEvent>(changed => isOutdated = true);
        this.Listen(GameEvent.OnEntriesUpdated, found =>
        {
            isOutdated = false;
            if (found is List<int> { Count: > 0 }) SetDirty();
        });
        pulldownRefresher.OnPulldown = () =>
        {
            LookForEntries();
            Tweens.After(RefreshSeconds, pulldownRefresher.Clear).With(this);
        };
        pulldownRefresher.OnRefreshComplete = Refresh;
        scrollRect.Moved += _ =>
        {
            // A player who scrolls past the co-op teams quickly isn't interested in them: fold them up.
            if (MathF.Abs(scrollRect.Velocity.Y) > QuickScrollSpeed) Teams.SetExpanded(false);
            // The background light fades out as the feed scrolls, because the sticky header has a plain background that would cut it off.
            light.Alpha = 1 - Math.Clamp(container.ViewRect.Y / LightFadeDistance, 0, 1);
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

    /// Challenges may have ended while the game was paused.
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

    /// Fetches entries from other devices, so that the player doesn't design for the same challenge twice. While a submission from this device has no response
    /// yet, the request is postponed.
    void LookForEntries()
    {
        isOutdated = Engine.Get<DesignManager>() is { HasUnconfirmedSubmissions: true };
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
        container.PushSpace(Gap + BottomInset);
        container.RefreshLayouts();
        // The loading animation plays below the sticky header, which doesn't move while the feed is pulled down.
        pulldownRefresher.Rectangle.AnchoredPosition = new(0, -container.GetRect(0).Height);
        offers.CreateOffscreenViews(container);
        EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);
        _ = Engine.Get<FriendsManager>()?.CheckBorrowStatus();
        Get<UIAnalytics>()?.Send();
    }

    /// Lists all challenges for debugging, with their end times removed.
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

    /// Challenges of the tutorial; empty once it is over.
    static List<ChallengeData> TutorialChallenges => Tutorial?.GetNufChallenges() ?? [];

    void PushChallenges()
    {
        var first = TutorialChallenges;
        if (first.Count > 0) PushCards(first, card);
        if (first.Count == 0 || Tutorial!.ShowLiveChallenges()) PushLiveChallenges(first.Count > 0);
    }

    /// Lists live challenges under "in voting" as soon as the player has submitted a garden.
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

    /// Uses two columns only for three cards or more. One or two cards stay large.
    void PushCards(IEnumerable<ChallengeData> challenges, Layout template)
    {
        var grid = new GridLayout(container.ContentSize.X > MaxSingleColumnWidth && challenges.Skip(2).Any() ? 2 : 1) { Options = new(new(Gap), new(Gap, 0)) };
        var room = grid.GetCellSize(container, template);
        grid.CellSize = room with { Y = template.GetSize(room, null).Y };
        container.ChildLayout = grid;
        container.PushList(challenges, template);
    }

    /// Adds a sticky header and a horizontal strip of challenges. A tap on the header scrolls to the strip.
    void PushStrip(string title, List<ChallengeData> challenges)
    {
        container.ChildLayout = new ListLayout();
        int index = container.Count;
        container.PushHeader(new HeaderData(title, () => container.ScrollTo(index)), header);
        container.Push(challenges, strip);
        container.PushSpace(Gap / 2);
    }

    FeedTeams Teams => Get<FeedTeams>()!;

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

    /// Scrolls to the challenge in the link's "target": its id, or its name with underscores for spaces.
    public override void HandleLink(string link)
    {
        string? target = WebUtils.ParseQueryString(link).GetValueOrDefault("target");
        string name = Uri.UnescapeDataString(target ?? "").Replace('_', ' ');
        int index = container.FindIndex<ChallengeData>(challenge => $"{challenge.Id}" == target || challenge.Name == name);
        if (index >= 0) ChallengeFeedScroller.ScrollToChallenge(index);
        else Log.LogError("Failed to find the element to link to from link " + link, Log.Channel.Release);
    }

    public void GoToLiveChallenge(int id) => ChallengeFeedScroller.ScrollToChallenge(container.FindIndex<ChallengeData>(challenge => challenge.Id == id));

    /// Locks the feed at its top while the tutorial points at the first challenge.
    public void HoldAtTop(bool hold)
    {
        if (hold) scrollRect.SetToTop();
        scrollRect.Enabled = !hold;
    }

    public void OnFooterPressed() => scrollRect.ScrollToTop();
}
