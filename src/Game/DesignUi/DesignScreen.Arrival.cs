namespace Hollyrest;

/// The card that led here grows into the garden. Without a picture, the garden comes out of the paper.
public partial class DesignScreen
{
    const double GrowSeconds = 0.45, ClearSeconds = 0.35;

    readonly CanvasGroup arrival = null!;
    readonly Image card = null!;

    /// What was tapped on the way here, and where it was in the window.
    public static (int Challenge, Picture Picture, Rect Area)? Door { get; set; }

    void GrowOutOfCard()
    {
        var from = Door;
        Door = null;
        card.Object.ActiveSelf = from?.Challenge == CurrentChallengeId;
        arrival.Object.ActiveSelf = true;
        arrival.Alpha = 1;
        var growth = new Sequence().With(this);
        if (from is { } door && card.Object.ActiveSelf)
        {
            var place = card.Rectangle;
            float scale = place.WorldArea.Width / place.Width;
            (card.Picture, place.SizeDelta, place.Object.Position) = (door.Picture, door.Area.Size / scale, new(door.Area.Center, 0));
            growth.Insert(0, place.SlideTo(default, GrowSeconds).Ease(Ease.InOutCubic))
                .Insert(0, card.Object.ResizeTo(Rectangle.Size, GrowSeconds).Ease(Ease.InOutCubic));
        }
        growth.Append(arrival.FadeTo(0, ClearSeconds)).Append(() => arrival.Object.ActiveSelf = false);
    }
}
