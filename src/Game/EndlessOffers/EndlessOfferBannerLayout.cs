using static Hollyrest.GameConstants;

namespace Hollyrest;

/// An endless offer with what comes next in it. A tap shows all of it.
public class EndlessOfferBannerLayout : Layout
{
    readonly ImageLoader imageLoader = null!;
    readonly Row rewardContainer = null!;
    readonly Layout rewardLayout = null!;
    readonly SceneObject freeButton = null!;
    readonly Label timeText = null!;
    readonly LayoutPressHandler pressHandler = null!;

    EndlessOfferData? offer;

    public override void OnCreate() => pressHandler.OnPressed = ShowPopup;

    public override void SetData(object? data)
    {
        base.SetData(data);
        RectTransformUtilities.DestroyChildren(rewardContainer.Rectangle);
        if (!CheckData(data, ref offer)) return;
        imageLoader.SetData(Images.GetImage(offer.StoreImageId));
        foreach (var reward in offer.NextRewards) CreateUtils.AddChild(rewardContainer, rewardLayout).SetData(reward);
        freeButton.ActiveSelf = offer is { NextOfferIsFree: true, NextRewards.Count: > 0 };
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (offer is not null) timeText.Text = TextFormat.GetTimeRemaining(offer.End);
    }

    public void ShowPopup() => Engine.Get<CanvasManager>()?.PushPopup("EndlessOfferPopup", offer);

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
    }
}
