namespace Hollyrest;

/// The picture of the card that led here grows until it fills the window, and the garden opens behind it. Without one, it comes out of the paper.
public partial class DesignScreen
{
    const double ClearSeconds = 0.35;

    readonly CanvasGroup arrival = null!;

    /// What was tapped on the way here, and what it shows.
    public static (int Challenge, ImageLoader Card, Picture Garden)? Door { get; set; }

    /// Ends when the garden can open.
    public static async Task GrowOutOfCard(int challenge)
    {
        var from = Door;
        Door = null;
        // A popup is still to be read.
        if (CanvasManager.Instance is { TopPopup: null } canvas && from is var (wanted, card, garden) && wanted == challenge && card.IsActiveAndEnabled && card.Picture == garden)
            await canvas.BlockInputWhile(canvas.Layers.Doorway.Grow(garden, card.Rectangle.WorldArea));
        else await Wait.Seconds(0);
    }

    void ComeOutOfPaper()
    {
        arrival.Object.ActiveSelf = CanvasManager.Instance?.Layers.Doorway.Object.ActiveSelf != true;
        arrival.Alpha = 1;
        arrival.FadeTo(0, ClearSeconds).With(this).Then(() => arrival.Object.ActiveSelf = false);
    }
}
