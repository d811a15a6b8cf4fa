using System.Numerics;

namespace Hollyrest;

/// Moves its object into the effects layer, above the dimmed screen, while at least one source requests it.
public class ContentRaiser : Component
{
    /// Distance from the window's upper edge to the middle of the element, as for the drop-down currency button.
    const float Hanging = 133;

    const double Seconds = 0.4;

    readonly HashSet<object> sources = [], popups = [];
    (SceneObject Parent, int Index, Vector2 Position, Vector2 SizeDelta, Vector3 Zoom)? originalPlacement;

    /// Anchored positions of the raised element: directly above its original place, and at the top middle of the window.
    Vector2 lifted, middle;

    Tween? slide;

    public bool ForceUnraiseOnScreenChange { get; set; }

    public bool IsRaised => originalPlacement is not null;

    public override void OnCreate()
    {
        // Sources look up the element on the current screen to end their request. After a screen change they can't find this one, so it is put back here.
        this.Listen(EngineEvent.OnScreenChanged, () => { if (ForceUnraiseOnScreenChange || originalPlacement is { Parent.IsActive: false }) ForceUnraise(); });
        this.Listen(UIEvent.OnResolutionChanged, () =>
        {
            if (!IsRaised) return;
            PutBack();
            Lift();
            Rectangle.AnchoredPosition = Place;
        });
    }

    /// Raises the element on behalf of a source, or ends the request of that source. Without any source, the element returns to its place.
    public void Raise(object source, bool raise)
    {
        if (raise) sources.Add(source);
        else sources.Remove(source);
        if (sources.Count == 0) PutBack();
        else Lift();
    }

    /// Raises the element above a popup. In a wide window it also slides to the middle, since popups are centred there.
    public void RaiseOverPopup(object source, bool raise)
    {
        if (raise) popups.Add(source);
        else popups.Remove(source);
        Raise(source, raise);
        TweenUtils.SafeKill(slide);
        if (IsRaised) slide = Object.SlideTo(Place, Seconds).Ease(Ease.InOutCubic);
    }

    Vector2 Place => popups.Count > 0 && IsMiddleFree ? middle : lifted;

    /// Whether the top middle of the window is free. In a portrait window, a popup of full width has content of its own there.
    bool IsMiddleFree => Object.Parent?.Rectangle is { } window && CanvasManager.Instance is { } canvas
        && (window.Width > window.Height || canvas.IsTablet && canvas.TopPopup?.Rectangle is not { AnchorMin.X: 0, AnchorMax.X: 1 });

    public void ForceUnraise()
    {
        sources.Clear();
        popups.Clear();
        PutBack();
    }

    void Lift()
    {
        if (IsRaised || Object.Parent is not { } parent || CanvasManager.Instance is not { } canvas) return;
        originalPlacement = (parent, Object.SiblingIndex, Rectangle.AnchoredPosition, Rectangle.SizeDelta,
            parent.WorldScale / canvas.Layers.Effects.RaisedObjects.WorldScale);
        var size = Rectangle.Size;
        Object.SetParent(canvas.Layers.Effects.RaisedObjects, keepWorldPlace: true);
        // An element that is anchored to its parent's sides would stretch with the new parent.
        Rectangle.Size = size;
        var window = Object.Parent!.Rectangle!;
        lifted = Rectangle.AnchoredPosition;
        middle = lifted + new Vector2(window.Area.Center.X, window.Area.YMax - Hanging) - window.ToLocal(Filled.Center);
    }

    /// Area in world space that the visible children cover. They may fill only one side of the element.
    Rect Filled
    {
        get
        {
            var areas = Object.Children.Where(static child => child.ActiveSelf && child.Get<Sizing>() is not { Ignored: true })
                .Select(static child => child.Rectangle!.WorldArea).ToList();
            if (areas.Count == 0) return Rectangle.WorldArea;
            var low = areas.Select(static area => area.Position).Aggregate(Vector2.Min);
            return new(low, areas.Select(static area => area.Position + area.Size).Aggregate(Vector2.Max) - low);
        }
    }

    void PutBack()
    {
        if (originalPlacement is not { } place) return;
        originalPlacement = null;
        TweenUtils.SafeKill(slide);
        if (!place.Parent.Exists()) { Object.Destroy(); return; }
        // The scale around the original place may have changed meanwhile, for example in a popup that is closing.
        var scale = Object.LocalScale / place.Zoom;
        Object.SetParent(place.Parent, keepWorldPlace: true);
        Object.SiblingIndex = place.Index;
        (Rectangle.SizeDelta, Rectangle.AnchoredPosition, Object.LocalScale) = (place.SizeDelta, place.Position, scale);
    }
}
