using System.Numerics;

namespace Hollyrest;

/// Where the game begins: the challenges that are open now, those that are being judged, and the last ones.
public class ChallengeFeedScreen : Panel, IFooterHandler
{
    /// Of the widest card; where two of them fit, they stand side by side.
    const float WidestCard = 800;

    const float Gap = 32, SecondsOfRefresh = 2;

    readonly ScrollView scrollRect = null!;
    readonly Container container = null!;
    readonly ScrollPulldownRefresher pulldownRefresher = null!;
    readonly Layout header = null!, card = null!, strip = null!;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnGameDataChanged, () =>
        {
            if (!Object.IsActive) return;
            Refresh();
            scrollRect.SetToTop();
        });
        this.Listen(GameEvent.OnDesignSubmitted, scrollRect.SetToTop);
        pulldownRefresher.OnPulldown = () => Tweens.After(SecondsOfRefresh, pulldownRefresher.Clear).With(this);
        pulldownRefresher.OnRefreshComplete = Refresh;
        Loop.PauseChanged += OnPause;
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    /// Time went on meanwhile.
    void OnPause(bool paused)
    {
        if (!paused) SetDirty();
    }

    public override void Refresh()
    {
        if (NUFManager.IsChallengeFeedRefreshDisabled) return;
        base.Refresh();
        List<ChallengeData> live = ChallengeUtils.GetLive(), voting = ChallengeUtils.GetVoting(), closed = ChallengeUtils.GetPast();
        live.Sort(ChallengeUtils.LiveSort);
        voting.Sort(ChallengeUtils.VotingSort);
        container.Clear();
        container.Push(new HeaderData(StringConstants.Challenges.LiveChallenges), header);
        container.ChildLayout = GetCards();
        container.PushList(live, card);
        PushStrip(StringConstants.Challenges.InVoting, voting);
        PushStrip(StringConstants.Challenges.ClosedChallenges, closed);
        container.PushSpace(Gap + ScreenFrame.FooterHeight);
        container.RefreshLayouts();
        EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);
    }

    GridLayout GetCards()
    {
        var grid = new GridLayout(container.ContentSize.X > WidestCard ? 2 : 1) { Options = new(new(Gap), new(Gap, 0)) };
        grid.CellSize = new Vector2(grid.GetCellSize(container, card).X, card.GetSize().Y);
        return grid;
    }

    void PushStrip(string title, List<ChallengeData> challenges)
    {
        if (challenges.Count == 0) return;
        container.ChildLayout = new ListLayout(padding: new(0, Gap / 2));
        container.Push(title, header);
        container.Push(challenges, strip);
    }

    /// To a challenge by its number, or by its name with lines for blanks.
    public override void HandleLink(string link)
    {
        string? target = WebUtils.ParseQueryString(link).GetValueOrDefault("target");
        string? name = target?.Replace('_', ' ');
        int index = container.FindIndex<ChallengeData>(challenge => $"{challenge.Id}" == target || challenge.Name == name);
        if (container.ScrollTo(index) is null) Log.LogError("Failed to find the element to link to from link " + link, Log.Channel.Release);
    }

    public void OnFooterPressed() => scrollRect.ScrollToTop();
}
