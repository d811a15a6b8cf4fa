namespace Hollyrest;

/// The wheel as it looks from afar.
public class GiftingWheelButton : Layout
{
    readonly WheelPicture picture = null!;

    public override void OnCreate() => picture.Set(WheelArt.Current.WheelPopupImage);
}
