using System.Numerics;

namespace Hollyrest;

/// First title of the feed. Also contains the button of the co-op event while there is one.
public class MainFeedHeaderLayout : FeedHeaderLayout
{
    const float TitleHeight = 100, Side = 32, Spacing = 16;

    /// Width of the event's button beside the title, just enough for the event's name, tokens and partners.
    const float WidthBesideTitle = 640;

    /// While the feed scrolls from the first of these to the second, the event's button makes room for offers.
    const float NarrowStartScroll = 50, NarrowEndScroll = 120;

    readonly CoopButton coopButton = null!;
    readonly CoopPartnerProgressTooltipPopup coopTooltipPopup = null!;

    /// Right offset of the title while nothing is beside it.
    float titleRightOffset;

    /// Width that the event's button gives up for offers that the feed has scrolled past.
    float offersWidth;

    FeedTeams? Teams => Object.Above<ChallengeFeedScreen>()?.Get<FeedTeams>();

    public override Rectangle OfferAlignmentTarget => coopButton.Object.ActiveSelf ? coopButton.Rectangle : base.OfferAlignmentTarget;

    public override void OnCreate()
    {
        titleRightOffset = title.Rectangle.OffsetMax.X;
        this.Listen(GameEvent.OnInventoryChanged, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnCoopStateUpdated, SetDirty, whileEnabled: true);
    }

    /// In a wide window the event stands beside the title.
    static bool IsWide(float width) => width > ChallengeFeedScreen.MaxSingleColumnWidth;

    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X,
        FeedTeams.Event is null ? TitleHeight : coopButton.Rectangle.Height + Spacing + (IsWide(container.X) ? Spacing : TitleHeight));

    public override void Refresh()
    {
        base.Refresh();
        offersWidth = EndlessOfferBannersContainerLayout.Visible.Count * EndlessOfferBannerAnimation.IconDistance;
        var coop = FeedTeams.Event;
        coopButton.SetActive(coop is not null);
        if (coop is not null)
        {
            coopButton.SetData(new CoopButton.Data(coop, () => Teams?.Toggle()));
            coopButton.Refresh();
            coopButton.ShowExpanded(Teams?.IsExpanded == true);
        }
        ShowTooltip(coop);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        bool isBesideTitle = coopButton.Object.ActiveSelf && IsWide(Rectangle.Width);
        float left = isBesideTitle ? Rectangle.Width - Side - WidthBesideTitle : Side;
        title.Rectangle.OffsetMax = title.Rectangle.OffsetMax with { X = isBesideTitle ? left - Spacing - Rectangle.Width : titleRightOffset };
        if (!coopButton.Object.ActiveSelf) return;
        float share = offersWidth > 0 ? Math.Clamp((DistanceScrolledPast - NarrowStartScroll) / (NarrowEndScroll - NarrowStartScroll), 0, 1) : 0;
        coopButton.Rectangle.OffsetMin = new(left, Spacing);
        coopButton.Rectangle.OffsetMax = new(-Side - offersWidth * share, coopButton.Rectangle.OffsetMax.Y);
        coopButton.FadePartners(share);
    }

    /// Shows a tooltip with the partners' new progress while the teams are collapsed.
    void ShowTooltip(CoopData? coop)
    {
        if (coop is null || Teams?.IsExpanded == true)
        {
            if (coopTooltipPopup.Object.ActiveSelf) coopTooltipPopup.Hide();
        }
        else if (CanvasManager.IsOnFeed
            && coop.ActiveTeams.Any(static team => team.PartnerUser is { } partner && partner.Progress != team.LastPartnerProgressFeed))
            coopTooltipPopup.SetData(coop.ActiveTeams.ToList());
    }

    public override void Clear()
    {
        base.Clear();
        coopButton.Clear();
    }
}
