using System.Numerics;

namespace Hollyrest;

/// Lifts its object above the dimmed screen for as long as someone wants it there.
public class ContentRaiser : Component
{
    /// From the upper edge to its middle, as the purse hangs that drops in.
    const float Hanging = 133;

    const double Seconds = 0.4;

    readonly HashSet<object> sources = [], popups = [];
    (SceneObject Parent, int Index, Vector2 Position, Vector2 SizeDelta, Vector3 Zoom)? home;

    /// Over its home, and above the middle of the window.
    Vector2 lifted, middle;

    Tween? slide;

    public bool ForceUnraiseOnScreenChange { get; set; }

    public bool IsRaised => home is not null;

    public override void OnCreate()
    {
        // Whoever wanted it for a popup looks for it on the new screen once that has closed.
        this.Listen(EngineEvent.OnScreenChanged, () => { if (ForceUnraiseOnScreenChange || home is { Parent.IsActive: false }) ForceUnraise(); });
        // Its place moves with the window.
        this.Listen(UIEvent.OnResolutionChanged, () =>
        {
            if (!IsRaised) return;
            PutBack();
            Lift();
            Rectangle.AnchoredPosition = Place;
        });
    }

    /// The source is whoever wants it, and has to say so again when that is over.
    public void Raise(object source, bool raise)
    {
        if (raise) sources.Add(source);
        else sources.Remove(source);
        if (sources.Count == 0) PutBack();
        else Lift();
    }

    /// A popup stands in the middle of a wide window, and the screen with its header anywhere. There it goes to the middle, too.
    public void RaiseOverPopup(object source, bool raise)
    {
        if (raise) popups.Add(source);
        else popups.Remove(source);
        Raise(source, raise);
        TweenUtils.SafeKill(slide);
        if (IsRaised) slide = Object.SlideTo(Place, Seconds).Ease(Ease.InOutCubic);
    }

    Vector2 Place => popups.Count > 0 && IsMiddleFree ? middle : lifted;

    /// What fills a window that is higher than wide has something of its own there.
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
        home = (parent, Object.SiblingIndex, Rectangle.AnchoredPosition, Rectangle.SizeDelta, parent.WorldScale / canvas.Layers.Effects.RaisedObjects.WorldScale);
        var size = Rectangle.Size;
        Object.SetParent(canvas.Layers.Effects.RaisedObjects, keepWorldPlace: true);
        // What is anchored to its parent's sides must not grow with the new one.
        Rectangle.Size = size;
        var window = Object.Parent!.Rectangle!;
        lifted = Rectangle.AnchoredPosition;
        middle = lifted + new Vector2(window.Area.Center.X, window.Area.YMax - Hanging) - window.ToLocal(Filled.Center);
    }

    /// What stands in it may need less than its room, and lie at one side of that.
    Rect Filled
    {
        get
        {
            var areas = Object.Children.Where(static child => child.ActiveSelf && child.Get<Sizing>() is not { Ignored: true }).Select(static child => child.Rectangle!.WorldArea).ToList();
            if (areas.Count == 0) return Rectangle.WorldArea;
            var low = areas.Select(static area => area.Position).Aggregate(Vector2.Min);
            return new(low, areas.Select(static area => area.Position + area.Size).Aggregate(Vector2.Max) - low);
        }
    }

    void PutBack()
    {
        if (home is not { } place) return;
        home = null;
        TweenUtils.SafeKill(slide);
        if (!place.Parent.Exists()) { Object.Destroy(); return; }
        // Around its home all may be larger or smaller by now, such as a popup on its way out.
        var scale = Object.LocalScale / place.Zoom;
        Object.SetParent(place.Parent, keepWorldPlace: true);
        Object.SiblingIndex = place.Index;
        (Rectangle.SizeDelta, Rectangle.AnchoredPosition, Object.LocalScale) = (place.SizeDelta, place.Position, scale);
    }
}
