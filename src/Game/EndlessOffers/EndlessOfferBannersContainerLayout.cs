namespace Hollyrest;

/// Adds the banners of all endless offers to a list. After the player has submitted a garden, offers that weren't viewed open once as popups.
public class EndlessOfferBannersContainerLayout : Layout
{
    const float Gap = 24, Side = 32;
    const double CheckInterval = 1;

    readonly EndlessOfferBannerLayout bannerPrefab = null!;

    List<EndlessOfferData> shown = [];
    double nextCheckTime;
    bool challengeSubmittedToday;

    public static List<EndlessOfferData> Visible =>
        NUFManager.IsOver && Engine.Get<EndlessOfferManager>() is { } manager
            ? manager.GetVisibleEndlessOffers()
            : [];

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnDesignSubmitted,
            entry => challengeSubmittedToday |= entry is string id && !NUFManager.IsNUFChallenge(UserManager.ParseEventId(id)));
        this.Listen(UIEvent.OnScreenTransitionComplete, ShowUnseen);
    }

    /// Expects the list to which the banners are added.
    public override void SetData(object? data)
    {
        base.SetData(data);
        shown = Visible;
        if (shown.Count == 0 || data is not Container list) return;
        list.ChildLayout = new ListLayout(new(0, Gap), new(Side, Gap));
        list.PushList(shown, bannerPrefab);
    }

    public int Count => shown.Count;

    public int IndexOf(EndlessOfferData offer) => shown.IndexOf(offer);

    /// Creates the views of banners outside the viewport, which are still visible as icons. The list only creates views for visible rows.
    public void CreateOffscreenViews(Container list)
    {
        foreach (var offer in shown)
            if (list.FindIndex<EndlessOfferData>(one => one == offer) is >= 0 and var index && !list.Overlaps(index))
            {
                list.SetInstance(list.GetInstance(index), index);
                list.SetToRect(index);
            }
    }

    /// Offers may start and end while the list is open.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Loop.Now < nextCheckTime) return;
        nextCheckTime = Loop.Now + CheckInterval;
        if (Visible.SequenceEqual(shown)) return;
        if (shown.Exists(static offer => !offer.IsAvailable)) EventManager.Invoke(GameEvent.OnEndlessOfferEnded);
        shown = Visible;
        Object.Above<Panel>()?.SetDirty();
    }

    void ShowUnseen()
    {
        if (!challengeSubmittedToday || NUFManager.IsNUFFlowActive || CanvasManager.Instance is not { } canvas || canvas.IsTopScreen<GiftingWheelScreen>()) return;
        foreach (var offer in shown.Where(static offer => offer.IsAvailable && !offer.WasViewed())) canvas.PushPopup<EndlessOfferPopup>(offer);
    }
}
