namespace Hollyrest;

/// Opening transition of the design screen: the picture of the tapped challenge card grows until it fills the window, and the garden opens behind it. Without a
/// card, the garden fades in from the paper colour.
public partial class DesignScreen
{
    const double FadeInSeconds = 0.35;

    readonly CanvasGroup fadeInCover = null!;

    /// Challenge card that was tapped to enter the garden: the challenge's id, the card's image, and the picture that it showed.
    public static (int Challenge, ImageLoader Card, Picture Garden)? TappedCard { get; set; }

    /// Plays the card's transition, if there is one. Completes when the garden can open.
    public static async Task PlayCardTransition(int challenge)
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
        fadeInCover.Object.ActiveSelf = CanvasManager.Instance?.Layers.ZoomTransition.Object.ActiveSelf != true;
        fadeInCover.Alpha = 1;
        fadeInCover.FadeTo(0, FadeInSeconds).With(this).Then(() => fadeInCover.Object.ActiveSelf = false);
    }
}
