using System.Numerics;

namespace Hollyrest;

/// Reports touches and drags on a view, and forwards drags to the row or list around it.
public class TouchController : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IPointerDown, IPointerUp, IPointerClick, IScroll
{
    bool freezeParents;

    /// While false, neither the view nor the list around it receives any events.
    public bool Interactable { get; set; } = true;

    public bool Dragging { get; private set; }

    public Action<PointerEvent>? BeginDrag { get; set; }
    public Action<PointerEvent>? Drag { get; set; }
    public Action<PointerEvent>? EndDrag { get; set; }
    public Action<PointerEvent>? PointerDown { get; set; }
    public Action<PointerEvent>? PointerUp { get; set; }

    /// Start and latest position of the drag, in screen pixels.
    public Vector2 BeginDragPos { get; private set; }
    public Vector2 LastEventPosition { get; private set; }

    /// Movement since the previous drag event, in screen pixels.
    public Vector2 DeltaPos { get; private set; }

    public bool IsMultiTouch => InputManager.TouchCount > 1;
    public bool IsInteractable => Interactable && !IsMultiTouch;

    /// The nearest ancestor that handles drags: another TouchController or a scroll view. Not cached, since pooled views move between lists.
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

    /// Stops forwarding drags to the list around the view, while the tutorial has lifted the view out of it.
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

    /// Not limited to a single finger like the other drag events: a drag has to end however many fingers are down.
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
