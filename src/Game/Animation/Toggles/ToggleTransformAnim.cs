namespace Hollyrest;

/// Moves and resizes an element, by default its own object, between two markers.
public class ToggleTransformAnim : ToggleAnimation
{
    readonly Rectangle? rectTransform;
    readonly Rectangle open = null!, close = null!;

    Rectangle Element => rectTransform ?? Rectangle;

    /// Offset of the element from its closed position.
    public System.Numerics.Vector3 OffsetFromClosed => Element.Object.LocalPosition - PlaceOf(close, Element);

    public override void Set(bool open)
    {
        IsOpen = open;
        var marker = open ? this.open : close;
        Element.SizeDelta = marker.SizeDelta;
        Element.Object.LocalPosition = PlaceOf(marker, Element);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        var marker = open ? this.open : close;
        Sequence = new Sequence()
            .Insert(0, Element.Object.ResizeTo(marker.SizeDelta, Duration))
            .Insert(0, Element.Object.MoveLocalTo(PlaceOf(marker, Element), Duration));
    }
}
