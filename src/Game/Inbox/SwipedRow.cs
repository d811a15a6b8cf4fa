namespace Hollyrest;

/// A row of the inbox that a finger can pull aside to throw it away. Other ways than aside move the list.
public abstract class SwipedRow : Layout
{
    protected readonly DragRect dragRect = null!;
    protected readonly SceneObject deleteGraphic = null!;

    public override void OnCreate()
    {
        dragRect.OnEventUp = OnPressed;
        dragRect.OnRectPositionReset = () => deleteGraphic.ActiveSelf = false;
        dragRect.OnDragNegative = () => deleteGraphic.ActiveSelf = true;
        dragRect.OnBeginDrag = drag => Object.Above<ScrollView>()?.OnBeginDrag(drag);
        dragRect.OnDrag = drag => Object.Above<ScrollView>()?.OnDrag(drag);
        dragRect.OnEndDrag = drag => Object.Above<ScrollView>()?.OnEndDrag(drag);
    }

    protected abstract void OnPressed();
}
