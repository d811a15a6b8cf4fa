namespace Hollyrest;

/// On the feed: unfolds the teams of the event below the way to it, and folds them up again.
public class FeedTeams : Component
{
    /// The first two rows of the feed.
    const int Header = 0, Row = 1;

    const float Seconds = 0.35f;

    /// Whether it has decided for itself.
    bool isSeen;

    public bool AreUnfolded { get; private set; }

    static CoopManager? Manager => Engine.Get<CoopManager>();

    /// Newcomers have their first gardens before it. After its end, as long as there is something to take.
    public static CoopData? Event => (NUFManager.IsOver || NUFManager.Instance?.ChallengeProgression?.IsCompleted == true)
        && Manager is { IsVisible: true, Data: { } coop } manager
        && (manager.IsEventLive || coop.IsAnyTeamClaimable && manager.IsInEndedGracePeriod) ? coop : null;

    static Container? Feed => ChallengeFeedScroller.Container.OrNull();

    public override void OnCreate()
    {
        this.Listen(NUFEvent.OnCoopTooltipReminder, () => { if (Manager is { IsUsable: true }) Unfold(true); });
        this.Listen(GameEvent.OnCoopEventEnded, ended =>
        {
            Unfold(AreUnfolded && Event is { IsAnyTeamClaimable: true } coop && ended is int id && id == coop.Id);
            // The way to them may go, too.
            Fit();
        });
        this.Listen(GameEvent.OnCoopStateUpdated, OnNews, whileEnabled: true);
        this.Listen(UIEvent.OnCoopWelcomePopupClosed, () => Unfold(true), whileEnabled: true);
        this.Listen(UIEvent.OnCoopInvitationAccepted, () => Unfold(true), whileEnabled: true);
    }

    /// Whoever comes back finds the gardens first.
    public override void OnDisable() => AreUnfolded = false;

    /// Whoever has folded them up is told by the bubble what partners add.
    void OnNews()
    {
        if (!isSeen || Manager is { HasNewTeam: true }) Decide();
        Fit();
    }

    /// They unfold by themselves when there is something to take, somebody new, or nothing done yet.
    public void Decide()
    {
        if (Event is not { } coop || Manager is not { IsUsable: true } manager || CanvasManager.Instance?.IsTopScreen(Screens.LandingScreen) != true) return;
        if (manager.HasNewTeam || coop.IsAnyTeamClaimable || !isSeen && coop is { HasAnyTeams: true, HasAnyProgress: false }) Unfold(true);
        manager.LastTeamCount = coop.TeamCount;
        isSeen = true;
    }

    /// Those that have scrolled away come back.
    public void Toggle()
    {
        bool areInSight = AreUnfolded && Feed is { } feed && feed.GetRect(Row) is var row && row.Y + row.Height > feed.ViewRect.Y + feed.GetRect(Header).Height;
        Unfold(!areInSight);
        if (!areInSight) Object.Below<ScrollView>()!.ScrollToTop();
    }

    public void Unfold(bool unfold)
    {
        if (AreUnfolded == unfold) return;
        AreUnfolded = unfold;
        if (unfold)
        {
            Object.Below<ScrollView>()!.Velocity = default;
            EventManager.Invoke(AnalyticsEvent.TrackUI, Get<UIAnalytics>()!.Data with { ScreenSubcategory = "coop_expanded" });
        }
        Fit();
    }

    /// What is below makes room.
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
            // Nobody sees it, and what is in sight stays where it is.
            feed.ModifyRect(index, new(rect.Position, rect.Size with { Y = height }));
            feed.Content.AnchoredPosition += new System.Numerics.Vector2(0, growth);
        }
    }
}
