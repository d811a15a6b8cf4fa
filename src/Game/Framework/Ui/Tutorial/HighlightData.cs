using System.Numerics;

namespace Hollyrest;

/// An object that was lifted out of its view, and how it gets back.
public sealed class HighlightData(SceneObject obj)
{
    readonly Container[] containers = [.. ActiveAbove(obj).SelectMany(static item => item.Components).OfType<Container>()];
    readonly TouchController[] touchControllers = [.. obj.AllBelow<TouchController>(inactive: true)];
    readonly ScrollView[] scrollRects = [.. obj.AllBelow<ScrollView>(inactive: true)];

    SceneObject? originalParent;
    int originalChildIndex;

    /// Measured from the anchors: the window may have another shape by the time it comes back.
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

    /// After its home has moved. A list sees to its rows itself, but not to their parts.
    public void Follow()
    {
        if (!PromotedObject.Exists() || !originalParent.Exists() || containers.Any(list => list.Content.Object == originalParent)) return;
        // Below what speaks of it.
        int place = PromotedObject.SiblingIndex;
        PutBack();
        Lift();
        PromotedObject.SiblingIndex = place;
    }

    /// What is anchored to its parent's sides must not take on the size of the new parent.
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
