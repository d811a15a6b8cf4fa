using Tollmere.Transactions;

namespace Hollyrest;

/// Offers something that stands in the garden and isn't paid yet.
public class UnpurchasedItemSlideout : Layout
{
    const float RisesBy = 40;
    const double Seconds = 0.5;

    public sealed record ItemOffer(ItemData ItemData, Spawner Spawner, string Title, string Message)
    {
        /// The garden can't do without something there.
        public bool Required => SpawnerUtilities.IsRequired(Spawner);
    }

    readonly ImageLoader picture = null!;
    readonly Label itemName = null!, titleText = null!, messageText = null!, cost = null!;
    readonly SceneObject removeButton = null!;
    readonly Button buyButton = null!;
    readonly CanvasGroup slideoutCanvas = null!;

    ItemOffer? offer;
    Sequence? sliding;

    /// The last that was begun here.
    public Task<Transaction>? Purchase { get; private set; }

    SubmissionPopup Popup => field ??= Object.Above<SubmissionPopup>()!;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, GoOnOnceOwned, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        bool isNew = data as ItemOffer != offer || !Object.ActiveSelf;
        base.SetData(data);
        if (!CheckData(data, ref offer)) return;
        Object.ActiveSelf = true;
        picture.SetData(offer.ItemData.Thumbnail);
        (itemName.Text, titleText.Text, messageText.Text) = (offer.ItemData.Name, offer.Title, offer.Message);
        cost.Text = TextFormat.ToLabel(offer.ItemData.Costs);
        removeButton.ActiveSelf = !offer.Required;
        if (isNew) SlideIn();
    }

    /// Not before it stands still: the finger may still mean the offer before.
    public bool CanBePressed => Object.IsActive && slideoutCanvas.Interactable;

    void SlideIn()
    {
        TweenUtils.SafeKill(sliding);
        (slideoutCanvas.Alpha, slideoutCanvas.Rectangle.AnchoredPosition, slideoutCanvas.Interactable) = (0, new(0, -RisesBy), false);
        sliding = new Sequence().Insert(0, slideoutCanvas.FadeTo(1, Seconds)).Insert(0, slideoutCanvas.SlideTo(new(0, 0), Seconds).Ease(Ease.OutCubic))
            .Then(() => slideoutCanvas.Interactable = true);
    }

    public void Hide()
    {
        offer = null;
        Object.ActiveSelf = false;
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        Hide();
    }

    void GoOnOnceOwned()
    {
        if (offer is not null && Object.IsActive) Popup.VerifyChallengeCriteria();
    }

    public async void OnPressedBuy()
    {
        if (offer is not { } wanted || Popup.IsSubmitting || Engine.Get<StoreManager>() is not { } store) return;
        try
        {
            await Busy.While(buyButton, Purchase = store.BuyItem(wanted.ItemData));
            if (this.Exists()) GoOnOnceOwned();
        }
        catch (Exception exception) { Log.LogException(exception, "invalid Transaction " + exception.Message); }
    }

    public void OnPressedRemove()
    {
        if (offer is { } unwanted && !Popup.IsSubmitting) Popup.OnItemRemoved(unwanted.Spawner);
    }
}
