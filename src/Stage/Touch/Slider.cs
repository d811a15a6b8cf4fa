namespace Stage;

/// A value from 0 to 1 that a finger pulls along. Fill ends at the value and Handle stands there, each within its parent.
[KeptInCopies]
public class Slider : Control, IPotentialDrag, IPointerDown, IDrag, IHasCursor
{
    float value;

    public Rectangle? Fill { get; set; }
    public Rectangle? Handle { get; set; }

    /// Called on every change, by the player or by code.
    public Action<float>? Changed { get; set; }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == this.value) return;
            this.value = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public CursorShape Look => CanReact ? CursorShape.Hand : CursorShape.Arrow;

    public override void OnStart() => Show();

    public void OnInitializePotentialDrag(PointerEvent e) => e.IsDragImmediate = true;
    public void OnPointerDown(PointerEvent e) => Follow(e);
    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!CanReact) return;
        var track = Handle?.Object.Parent?.Rectangle ?? Rectangle;
        var area = track.Area;
        if (area.Width > 0) Value = (track.ToLocal(e.Position).X - area.XMin) / area.Width;
    }

    void Show()
    {
        if (Fill is not null) Fill.AnchorMax = Fill.AnchorMax with { X = value };
        if (Handle is null) return;
        (Handle.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { X = value }, Handle.AnchorMax with { X = value });
    }
}
