using System.Numerics;

namespace Hollyrest;

/// Begins the feed: the event that the player plays in teams, while there is one, and what is open now.
public class MainFeedHeaderLayout : FeedHeaderLayout
{
    const float TitleHeight = 100, Above = 16, Gap = 20, ExpandSeconds = 0.35f;

    readonly CoopButton coopButton = null!;
    readonly CoopTeamsLayout coopTeamsLayout = null!;
    readonly CanvasGroup teams = null!;

    /// Beside the title.
    public readonly SeriesAvailableButton Series = null!;

    readonly CoopPartnerProgressTooltipPopup coopTooltipPopup = null!;

    /// Stays as it is while the feed is filled anew.
    static bool isExpanded;

    bool isSeen;

    static CoopManager? Manager => Engine.Get<CoopManager>();
    static CoopData? Coop => Manager is { IsVisible: true } manager ? manager.Data : null;
    static bool IsShown => Coop is { } coop && (Manager!.IsEventLive || coop.IsAnyTeamClaimable && Manager.IsInEndedGracePeriod);

    static bool IsUnfolded => isExpanded && IsShown;

    static bool IsOnFeed => CanvasManager.Instance?.IsTopScreen(Screens.LandingScreen) == true;

    public override void OnCreate()
    {
        this.Listen(NUFEvent.OnCoopTooltipReminder, () => { if (Manager is { IsUsable: true }) SetCoopExpandedState(true); });
        this.Listen(GameEvent.OnCoopEventEnded, () => SetCoopExpandedState(isExpanded && Coop?.IsAnyTeamClaimable == true));
        this.Listen(GameEvent.OnInventoryChanged, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnCoopStateUpdated, ShowCoop, whileEnabled: true);
        this.Listen(UIEvent.OnCoopWelcomePopupClosed, () => SetCoopExpandedState(true), whileEnabled: true);
        this.Listen(UIEvent.OnCoopInvitationAccepted, () => SetCoopExpandedState(true), whileEnabled: true);
    }

    public override Vector2 GetSize(Vector2 container, object? data) => base.GetSize(container, data) with { Y = Height };

    float Height => TitleHeight + (!IsShown ? 0 : Above + coopButton.Rectangle.Height + Gap + (isExpanded ? coopTeamsLayout.Rectangle.Height + Gap : 0));

    public override void SetData(object? data)
    {
        base.SetData(data);
        ShowCoop();
    }

    void ShowCoop()
    {
        if (Coop is { } coop)
        {
            coopButton.SetData(new CoopButton.Data(coop, () => SetCoopExpandedState(!isExpanded)));
            coopTeamsLayout.SetData(new CoopTeamsLayout.Data(coop, () => SetCoopExpandedState(false)));
            DecideState(coop, Manager!);
        }
        SetDirty();
    }

    /// It opens by itself when there is something to take, somebody new, or nothing done yet.
    void DecideState(CoopData coop, CoopManager manager)
    {
        if (!manager.IsUsable || !IsOnFeed) return;
        if (manager.HasNewTeam || coop.IsAnyTeamClaimable || !isSeen && coop is { HasAnyTeams: true, HasAnyProgress: false }) isExpanded = true;
        if (coop.TeamCount > 0) manager.LastTeamCount = coop.TeamCount;
        isSeen = true;
    }

    public void SetCoopExpandedState(bool expand)
    {
        if (isExpanded == expand) return;
        isExpanded = expand;
        SetDirty();
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isShown = IsShown;
        coopButton.SetActive(isShown);
        if (isShown)
        {
            coopButton.Refresh();
            coopButton.ShowExpanded(isExpanded);
        }
        Fit();
        ShowTooltip();
    }

    /// What is below makes room for the teams, which unfold and fold up with it.
    void Fit()
    {
        var container = ChallengeFeedScroller.Container.OrNull();
        float height = Height;
        if (container?.IsValidIndex(Index) == true && container.GetInstance(Index) == this && MathF.Abs(container.GetRect(Index).Height - height) > 1)
        {
            if (!teams.Object.ActiveSelf) teams.Alpha = 0;
            teams.SetActive(true);
            container.AnimateRectSize(Index, height, ExpandSeconds, Ease.OutCubic).Insert(0, teams.FadeTo(IsUnfolded ? 1 : 0, ExpandSeconds)).Append(ShowTeams);
        }
        else ShowTeams();
    }

    void ShowTeams()
    {
        teams.SetActive(IsUnfolded);
        teams.Alpha = 1;
    }

    /// What partners have added meanwhile, while the teams are out of sight.
    void ShowTooltip()
    {
        if (isExpanded || !IsShown || !IsOnFeed) return;
        var helped = Coop!.ActiveTeams.Where(static team => team.PartnerUser is { } partner && partner.Progress != team.LastPartnerProgressFeed).ToList();
        if (helped.Count > 0) coopTooltipPopup.SetData(Coop.ActiveTeams.ToList());
    }

    public override void Clear()
    {
        base.Clear();
        coopButton.Clear();
        Series.SetData(null);
        coopTeamsLayout.Clear();
    }
}
