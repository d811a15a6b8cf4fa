namespace Hollyrest;

/// A small picture of the prize wheel, without its prizes.
public class GiftingWheelButton : Layout
{
    readonly WheelImageOverride picture = null!;

    public override void OnCreate() => picture.Set(WheelArt.Current.WheelPopupImage);
}
