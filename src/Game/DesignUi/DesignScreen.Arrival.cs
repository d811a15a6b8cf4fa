namespace Hollyrest;

/// Opening transition of the design screen: the picture of the tapped challenge card grows until it fills the window, and the garden opens behind it. Without a
/// card, the garden fades in from the paper colour.
public partial class DesignScreen
{
    const double ClearSeconds = 0.35;

    readonly CanvasGroup arrival = null!;

    /// Challenge card that was tapped to enter the garden: the challenge's id, the card's image, and the picture that it showed.
    public static (int Challenge, ImageLoader Card, Picture Garden)? TappedCard { get; set; }

    /// Plays the card's transition, if there is one. Completes when the garden can open.
    public static async Task GrowOutOfCard(int challenge)
    {
        var from = TappedCard;
        TappedCard = null;
        // The growing picture would cover an open popup.
        if (CanvasManager.Instance is { TopPopup: null } canvas && from is var (wanted, card, garden) && wanted == challenge && card.IsActiveAndEnabled && card.Picture == garden)
            await canvas.BlockInputWhile(canvas.Layers.ZoomTransition.Grow(garden, card.Rectangle.WorldArea));
        else await Wait.Seconds(0);
    }

    void FadeInGarden()
    {
        arrival.Object.ActiveSelf = CanvasManager.Instance?.Layers.ZoomTransition.Object.ActiveSelf != true;
        arrival.Alpha = 1;
        arrival.FadeTo(0, ClearSeconds).With(this).Then(() => arrival.Object.ActiveSelf = false);
    }
}
