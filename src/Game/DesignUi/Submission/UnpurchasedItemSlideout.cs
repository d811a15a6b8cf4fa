using Tollmere.Transactions;

namespace Hollyrest;

/// Offers something that stands in the garden and isn't paid yet.
public class UnpurchasedItemSlideout : Layout
{
    const float SlideDistance = 700;
    const double Seconds = 0.75, FadeSeconds = 0.7;

    /// Opacity of those pieces in a purchase that the garden doesn't need yet.
    const float SparePieceAlpha = 0.4f;

    /// Unpaid item with one of its slots, and the number of slots that it fills.
    public sealed record ItemOffer(ItemData ItemData, Spawner Spawner, int Places, string Message)
    {
        public bool Required => SpawnerUtilities.IsRequired(Spawner);
    }

    readonly ImageLoader picture = null!;
    readonly Label itemName = null!, messageText = null!, price = null!;
    readonly RewardIcon currency = null!;
    readonly List<ImageLoader> pieces = [];
    readonly SceneObject removeButton = null!, neededLabel = null!;
    readonly Button buyButton = null!;
    readonly CanvasGroup slideoutCanvas = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;
    readonly Box rim = null!;

    ItemOffer? offer;
    Sequence? sliding;

    /// Latest purchase that was started here. It may still be pending.
    public Task<Transaction>? Purchase { get; private set; }

    SubmissionPopup Popup => field ??= Object.Above<SubmissionPopup>()!;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, VerifyAfterPurchase, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        bool isNew = data as ItemOffer != offer || !Object.ActiveSelf;
        base.SetData(data);
        if (!CheckData(data, ref offer)) return;
        Object.ActiveSelf = true;
        picture.SetData(offer.ItemData.Thumbnail);
        itemName.Text = offer.ItemData.Name;
        var cost = offer.ItemData.Costs.FirstOrDefault();
        (price.Text, currency.Kind) = (TextFormat.CurrencyFormatLong(cost.c), cost.IsDiamonds() ? RewardIcon.Type.Gem : RewardIcon.Type.Coin);
        ShowPieces(offer);
        (removeButton.ActiveSelf, neededLabel.ActiveSelf) = (!offer.Required, offer.Required);
        rim.Gradient = GameConstants.SpawnerGradients.For(offer.Required);
        if (isNew) SlideIn();
    }

    void ShowPieces(ItemOffer offer)
    {
        int count = ItemUtils.PiecesPerPurchase, used = Math.Min(offer.Places, count);
        messageText.Text = string.Format(offer.Message, count, used, count - used);
        while (pieces.Count < count) pieces.Add(CreateUtils.Clone(pieces[^1].Object).Get<ImageLoader>()!);
        for (int i = 0; i < pieces.Count; i++)
        {
            pieces[i].SetActive(i < count);
            pieces[i].SetData(offer.ItemData.Thumbnail);
            pieces[i].Get<CanvasGroup>()!.Alpha = i < used ? 1 : SparePieceAlpha;
        }
    }

    public ItemData? Offered => offer?.ItemData;

    /// Whether the buttons take presses: not while the offer slides in, since a tap may still be meant for the previous one.
    public bool CanBePressed => Object.IsActive && slideoutCanvas.Interactable;

    /// Whether the offer is still sliding in, and can't have been read yet.
    public bool IsSlidingIn => offer is not null && sliding is { IsPlaying: true };

    void SlideIn()
    {
        TweenUtils.SafeKill(sliding);
        (slideoutCanvas.Alpha, slideoutCanvas.Rectangle.AnchoredPosition, slideoutCanvas.Interactable) = (0, new(0, -SlideDistance), false);
        sliding = Slide(isOpen: true).Then(() =>
        {
            slideoutCanvas.Interactable = true;
            lightSheen.PlayOnce();
        });
    }

    /// Slides the offer out and then calls back, so that the next one can come.
    public void SlideOut(Action then)
    {
        TweenUtils.SafeKill(sliding);
        (offer, slideoutCanvas.Interactable) = (null, false);
        sliding = Slide(isOpen: false).Then(() =>
        {
            Object.ActiveSelf = false;
            then();
        });
    }

    Sequence Slide(bool isOpen) => new Sequence().Insert(0, slideoutCanvas.FadeTo(isOpen ? 1 : 0, FadeSeconds).Ease(Ease.OutQuad))
        .Insert(0, slideoutCanvas.SlideTo(new(0, isOpen ? 0 : -SlideDistance), Seconds).Ease(Ease.OutQuad));

    public void Hide()
    {
        TweenUtils.SafeKill(sliding);
        offer = null;
        Object.ActiveSelf = false;
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        pieces.ForEach(static piece => piece.Clear());
        Hide();
    }

    void VerifyAfterPurchase()
    {
        if (offer is not null && Object.IsActive) Popup.VerifyChallengeCriteria();
    }

    public async void OnPressedBuy()
    {
        if (offer is not { } wanted || Popup.IsSubmitting || Engine.Get<StoreManager>() is not { } store) return;
        try
        {
            await Busy.While(buyButton, Purchase = store.BuyItem(wanted.ItemData));
            if (this.Exists()) VerifyAfterPurchase();
        }
        catch (Exception exception) { Log.LogException(exception, "invalid Transaction " + exception.Message); }
    }

    public void OnPressedRemove()
    {
        if (offer is { } unwanted && !Popup.IsSubmitting) Popup.OnItemRemoved(unwanted.Spawner);
    }
}
