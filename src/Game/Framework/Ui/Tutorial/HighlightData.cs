using System.Numerics;

namespace Hollyrest;

/// A UI object that a tutorial has lifted out of its view, with what is needed to put it back.
public sealed class HighlightData(SceneObject obj)
{
    readonly Container[] containers = [.. ActiveAbove(obj).SelectMany(static item => item.Components).OfType<Container>()];
    readonly TouchController[] touchControllers = [.. obj.AllBelow<TouchController>(inactive: true)];
    readonly ScrollView[] scrollRects = [.. obj.AllBelow<ScrollView>(inactive: true)];

    SceneObject? originalParent;
    int originalChildIndex;

    /// Relative to the anchors, since the window may be resized before the object is put back.
    Vector2 originalPosition, originalSize;

    public SceneObject PromotedObject { get; } = obj;

    /// Whether lists inside the object stand still while it is lifted.
    public bool FreezeScroll { get; set; }

    public bool BelongsTo(SceneObject view) => view == PromotedObject || view.Holds(originalParent);

    static IEnumerable<SceneObject> ActiveAbove(SceneObject? item)
    {
        for (; item is not null; item = item.Parent)
            if (item.ActiveSelf) yield return item;
    }

    public void Lift()
    {
        ToggleAuxiliaryComponents(true);
        (originalParent, originalChildIndex) = (PromotedObject.Parent, PromotedObject.SiblingIndex);
        if (PromotedObject.Rectangle is { } place) (originalPosition, originalSize) = (place.AnchoredPosition, place.SizeDelta);
        MoveTo(CanvasManager.Instance?.Layers.Tutorial.Object);
    }

    public void PutBack()
    {
        if (PromotedObject.Exists())
        {
            if (originalParent.Exists())
            {
                MoveTo(originalParent);
                PromotedObject.SiblingIndex = originalChildIndex;
                if (PromotedObject.Rectangle is { } place) (place.SizeDelta, place.AnchoredPosition) = (originalSize, originalPosition);
            }
            else
            {
                Output.Error("Warning: destroying a possibly pooled object");
                PromotedObject.Destroy();
            }
        }
        ToggleAuxiliaryComponents(false);
    }

    /// Adapts the lifted object to its original parent after a resize. Rows of a list are skipped, because the list positions them itself.
    public void Follow()
    {
        if (!PromotedObject.Exists() || !originalParent.Exists() || containers.Any(list => list.Content.Object == originalParent)) return;
        // Z-order: the object stays below the tooltips that explain it.
        int place = PromotedObject.SiblingIndex;
        PutBack();
        Lift();
        PromotedObject.SiblingIndex = place;
    }

    /// Keeps the object's size: anchored to its parent's edges, it would stretch with the new parent.
    void MoveTo(SceneObject? parent)
    {
        var size = PromotedObject.Rectangle?.Size;
        PromotedObject.SetParent(parent, keepWorldPlace: true);
        if (size is { } kept) PromotedObject.Rectangle!.Size = kept;
    }

    public void ToggleAuxiliaryComponents(bool isHighlighting)
    {
        foreach (var container in containers) container.FreezeLayouts(isHighlighting);
        foreach (var touch in touchControllers) touch.FreezeParents(isHighlighting);
        if (!FreezeScroll) return;
        foreach (var scroll in scrollRects) scroll.SetEnabled(!isHighlighting);
    }
}
