using System.Numerics;

namespace Hollyrest;

/// Lifts its object above the dimmed screen for as long as someone wants it there.
public class ContentRaiser : Component
{
    readonly HashSet<object> sources = [];
    (SceneObject Parent, int Index, Vector2 Position, Vector2 SizeDelta)? home;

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

    public void ForceUnraise()
    {
        sources.Clear();
        PutBack();
    }

    void Lift()
    {
        if (IsRaised || Object.Parent is not { } parent || CanvasManager.Instance is not { } canvas) return;
        home = (parent, Object.SiblingIndex, Rectangle.AnchoredPosition, Rectangle.SizeDelta);
        var size = Rectangle.Size;
        Object.SetParent(canvas.Layers.Effects.RaisedObjects, keepWorldPlace: true);
        // What is anchored to its parent's sides must not grow with the new one.
        Rectangle.Size = size;
    }

    void PutBack()
    {
        if (home is not { } place) return;
        home = null;
        if (!place.Parent.Exists()) { Object.Destroy(); return; }
        Object.SetParent(place.Parent, keepWorldPlace: true);
        Object.SiblingIndex = place.Index;
        (Rectangle.SizeDelta, Rectangle.AnchoredPosition) = (place.SizeDelta, place.Position);
    }
}
