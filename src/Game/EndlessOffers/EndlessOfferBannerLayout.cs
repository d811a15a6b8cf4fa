using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Banner of an endless offer with its next rewards, in the feed and in the store. A tap opens the offer's popup.
public class EndlessOfferBannerLayout : Layout
{
    readonly ImageLoader imageLoader = null!, smallViewImageLoader = null!, frog = null!;
    readonly Row rewardContainer = null!;
    readonly Layout rewardLayout = null!;
    readonly SceneObject freeButton = null!;
    readonly Label titleText = null!, timeText = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly Badge badge = null!;

    EndlessOfferBannerAnimation motion = null!;
    EndlessOfferData? offer;
    Container? list;
    EndlessOfferBannersContainerLayout? bar;
    int shownStep;

    bool IsInStore => Object.Above<StorePopup>() is not null;

    public override void OnCreate()
    {
        motion = Get<EndlessOfferBannerAnimation>()!;
        pressHandler.OnPressed = ShowPopup;
        // The popup may also open by itself, which marks the offer as viewed.
        this.Listen(EngineEvent.OnPopupOpened, ShowBadge);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        RectTransformUtilities.DestroyChildren(rewardContainer.Rectangle);
        if (!CheckData(data, ref offer)) return;
        (list, bar) = (Object.Above<Container>(), Object.Above<ChallengeFeedScreen>()?.Object.Below<EndlessOfferBannersContainerLayout>());
        shownStep = offer.NextReward;
        titleText.Text = offer.Name;
        smallViewImageLoader.SetData(Images.GetImage(offer.BundleImageIds is [var stone, ..] ? stone : offer.FeedImageId));
        frog.SetData(Images.GetImage(Images.FrogId));
        imageLoader.SetData(Images.GetImage(IsInStore ? offer.StoreImageId : offer.FeedImageId));
        ShowBadge();
        foreach (var reward in offer.NextRewards) CreateUtils.AddChild(rewardContainer, rewardLayout).SetData(reward);
        freeButton.ActiveSelf = offer is { NextOfferIsFree: true, NextRewards.Count: > 0 };
    }

    /// In the store, the badge marks a free next step; in the feed, an offer that the player hasn't viewed.
    void ShowBadge()
    {
        if (offer is not null) badge.Set((IsInStore ? offer.NextOfferIsFree : !offer.WasViewed()) ? 1 : 0, hideAtZero: true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (offer is null) return;
        // Lost response: the offer may have advanced without an event.
        if (offer.NextReward != shownStep) SetData(offer);
        timeText.Text = TextFormat.GetTimeRemaining(offer.End);
    }

    /// Moves the banner after the list has scrolled in this frame.
    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (offer is { IsAvailable: true } && bar is not null && list?.CurrentHeader is FeedHeaderLayout header) motion.Follow(list.Viewport, header, bar.Object, bar.IndexOf(offer));
        else motion.ShowFullBanner();
    }

    public override bool RemoveIfInvisible() => bar is null;

    public void ShowPopup() => CanvasManager.Instance?.PushPopup<EndlessOfferPopup>(offer);

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
        smallViewImageLoader.Clear();
        frog.Clear();
        motion.ShowFullBanner();
    }
}
