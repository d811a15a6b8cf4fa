using System.Numerics;

namespace Hollyrest;

/// Tells a view what a finger does on it, and lets the row and the list around it move all the same.
public class TouchController : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IPointerDown, IPointerUp, IPointerClick, IScroll
{
    bool freezeParents;

    /// While off, nothing is heard: neither by the view nor by the list.
    public bool Interactable { get; set; } = true;

    public bool Dragging { get; private set; }

    public Action<PointerEvent>? BeginDrag { get; set; }
    public Action<PointerEvent>? Drag { get; set; }
    public Action<PointerEvent>? EndDrag { get; set; }
    public Action<PointerEvent>? PointerDown { get; set; }
    public Action<PointerEvent>? PointerUp { get; set; }

    /// Where the drag began, and where it was last, on the screen.
    public Vector2 BeginDragPos { get; private set; }
    public Vector2 LastEventPosition { get; private set; }

    /// The way since the drag event before.
    public Vector2 DeltaPos { get; private set; }

    public bool IsMultiTouch => InputManager.TouchCount > 1;
    public bool IsInteractable => Interactable && !IsMultiTouch;

    /// The nearest around that moves with a drag: a row that hands it on to its list, or the list itself.
    /// Looked for each time, since pooled views go from list to list.
    Component? Parent
    {
        get
        {
            for (var above = freezeParents ? null : Object.Parent; above is not null; above = above.Parent)
                if (above.Get<TouchController>() is { Interactable: true, IsActiveAndEnabled: true } row) return row;
                else if (above.Get<ScrollView>() is { } list) return list;
            return null;
        }
    }

    /// Keeps the list around still while the view is lifted out of it.
    public void FreezeParents(bool freeze) => freezeParents = freeze;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!IsInteractable) return;
        (Parent as IBeginDrag)?.OnBeginDrag(e);
        BeginDragPos = LastEventPosition = e.Position;
        BeginDrag?.Invoke(e);
        Dragging = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsInteractable) return;
        (DeltaPos, LastEventPosition) = (e.Position - LastEventPosition, e.Position);
        (Parent as IDrag)?.OnDrag(e);
        Drag?.Invoke(e);
    }

    /// A drag ends however many fingers are down by then.
    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!Interactable) return;
        (Parent as IEndDrag)?.OnEndDrag(e);
        EndDrag?.Invoke(e);
        Dragging = false;
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (IsInteractable) PointerDown?.Invoke(e);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (Interactable) PointerUp?.Invoke(e);
    }

    public virtual void OnInitializePotentialDrag(PointerEvent e)
    {
        if (IsInteractable) (Parent as IPotentialDrag)?.OnInitializePotentialDrag(e);
    }

    public virtual void OnScroll(PointerEvent e)
    {
        if (IsInteractable) (Parent as IScroll)?.OnScroll(e);
    }

    /// Takes the click, so that nothing behind the view gets it.
    public virtual void OnPointerClick(PointerEvent e) { }
}
