namespace Hollyrest;

/// Expands and collapses the player's co-op teams in the feed, below the event's button.
public class FeedTeams : Component
{
    /// The first two rows of the feed.
    const int Header = 0, Row = 1;

    const float Seconds = 0.35f;

    /// Whether the teams have had the chance to expand automatically, see Decide.
    bool isSeen;

    public bool IsExpanded { get; private set; }

    static CoopManager? Manager => Engine.Get<CoopManager>();

    /// The co-op event to show in the feed, or null. New players see it after the tutorial's challenges; after its end, it stays while a prize can be claimed.
    public static CoopData? Event => (NUFManager.IsOver || NUFManager.Instance?.ChallengeProgression?.IsCompleted == true)
        && Manager is { IsVisible: true, Data: { } coop } manager
        && (manager.IsEventLive || coop.IsAnyTeamClaimable && manager.IsInEndedGracePeriod) ? coop : null;

    static Container? Feed => ChallengeFeedScroller.Container.OrNull();

    public override void OnCreate()
    {
        this.Listen(NUFEvent.OnCoopTooltipReminder, () => { if (Manager is { IsUsable: true }) SetExpanded(true); });
        this.Listen(GameEvent.OnCoopEventEnded, ended =>
        {
            SetExpanded(IsExpanded && Event is { IsAnyTeamClaimable: true } coop && ended is int id && id == coop.Id);
            // The event's button in the header may disappear, too.
            Fit();
        });
        this.Listen(GameEvent.OnCoopStateUpdated, OnCoopStateUpdated, whileEnabled: true);
        this.Listen(UIEvent.OnCoopWelcomePopupClosed, () => SetExpanded(true), whileEnabled: true);
        this.Listen(UIEvent.OnCoopInvitationAccepted, () => SetExpanded(true), whileEnabled: true);
    }

    /// Collapses the teams when the feed closes, so that the next visit begins with the challenges.
    public override void OnDisable() => IsExpanded = false;

    /// A partner's progress doesn't expand collapsed teams again: a tooltip shows it instead.
    void OnCoopStateUpdated()
    {
        if (!isSeen || Manager is { HasNewTeam: true }) Decide();
        Fit();
    }

    /// Expands the teams automatically if a prize can be claimed, a team is new or, the first time, no team has made any progress.
    public void Decide()
    {
        if (Event is not { } coop || Manager is not { IsUsable: true } manager || !CanvasManager.IsOnFeed) return;
        if (manager.HasNewTeam || coop.IsAnyTeamClaimable || !isSeen && coop is { HasAnyTeams: true, HasAnyProgress: false }) SetExpanded(true);
        manager.LastTeamCount = coop.TeamCount;
        isSeen = true;
    }

    /// Expands or collapses the teams. If they are expanded but out of view, scrolls back to them instead.
    public void Toggle()
    {
        bool areInSight = IsExpanded && Feed is { } feed && feed.GetRect(Row) is var row && row.Y + row.Height > feed.ViewRect.Y + feed.GetRect(Header).Height;
        SetExpanded(!areInSight);
        if (!areInSight) Object.Below<ScrollView>()!.ScrollToTop();
    }

    public void SetExpanded(bool unfold)
    {
        if (IsExpanded == unfold) return;
        IsExpanded = unfold;
        if (unfold)
        {
            Object.Below<ScrollView>()!.Velocity = default;
            EventManager.Invoke(AnalyticsEvent.TrackUI, Get<UIAnalytics>()!.Data with { ScreenSubcategory = "coop_expanded" });
        }
        Fit();
    }

    /// Adapts the heights of the header and of the teams, and moves the rows below.
    void Fit()
    {
        if (Feed is not { Count: > Row } feed) return;
        for (int index = Header; index <= Row; index++) Fit(feed, index);
        feed.EntryAt(Header)!.View?.SetDirty();
    }

    static void Fit(Container feed, int index)
    {
        var rect = feed.GetRect(index);
        float height = feed.EntryAt(index)!.Template!.GetSize(feed.ContentSize, feed[index]).Y, growth = height - rect.Height;
        if (MathF.Abs(growth) < 1) return;
        if (rect.Y + rect.Height >= feed.ViewRect.Y) feed.AnimateRectSize(index, height, Seconds, Ease.OutCubic);
        else
        {
            // A row above the visible area changes without animation, and the scroll position makes up for it.
            feed.ModifyRect(index, new(rect.Position, rect.Size with { Y = height }));
            feed.Content.AnchoredPosition += new System.Numerics.Vector2(0, growth);
        }
    }
}
