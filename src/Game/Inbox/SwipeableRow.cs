namespace Hollyrest;

/// Base of inbox rows that can be swiped: to the left to delete, to the right to pin, if the row has these buttons. Vertical drags scroll the list.
public abstract class SwipeableRow : Layout
{
    protected readonly DragRect dragRect = null!;
    protected readonly LayoutPressHandler layoutPressHandler = null!;
    protected readonly SceneObject? deleteGraphic, pinGraphic;

    public override void OnCreate()
    {
        dragRect.OnEventUp = OnPressed;
        dragRect.OnRectPositionReset = () => Uncover(null);
        dragRect.OnDragNegative = () => Uncover(deleteGraphic);
        dragRect.OnDragPositive = () => Uncover(pinGraphic);
        dragRect.OnBeginDrag = drag => Object.Above<ScrollView>()?.OnBeginDrag(drag);
        dragRect.OnDrag = drag => Object.Above<ScrollView>()?.OnDrag(drag);
        dragRect.OnEndDrag = drag => Object.Above<ScrollView>()?.OnEndDrag(drag);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        dragRect.ResetPosition();
        layoutPressHandler.ResetSelection();
    }

    void Uncover(SceneObject? graphic)
    {
        deleteGraphic?.ActiveSelf = graphic == deleteGraphic;
        pinGraphic?.ActiveSelf = graphic == pinGraphic;
    }

    protected abstract void OnPressed();
}
