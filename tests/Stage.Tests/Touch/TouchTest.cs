using System.Numerics;
using Stage;

/// Base class of touch tests, with a canvas of 750 x 1624 units of one pixel each, and plain boxes to touch.
public abstract class TouchTest : StageTest
{
    protected readonly SceneObject Root;

    // A field initialiser would run before the base constructor, which resets the scene.
    protected TouchTest() => Root = Canvas.Create().Object;

    /// Records the pointer events that it receives.
    protected sealed class Listener : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IDrop
    {
        public readonly List<string> Heard = [];
        public void OnPointerDown(PointerEvent e) => Heard.Add("down");
        public void OnPointerUp(PointerEvent e) => Heard.Add("up");
        public void OnPointerClick(PointerEvent e) => Heard.Add($"click {e.Clicks}");
        public void OnPointerEnter(PointerEvent e) => Heard.Add("enter");
        public void OnPointerExit(PointerEvent e) => Heard.Add("exit");
        public void OnDrop(PointerEvent e) => Heard.Add($"drop of {e.Dragged?.Name}");
    }

    /// An object whose lower left corner lies this far from its parent's.
    protected SceneObject Place(string name, float x, float y, float width, float height, SceneObject? under = null)
    {
        var item = new SceneObject(name, under ?? Root);
        var place = item.Rectangle!;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (place.AnchoredPosition, place.Size) = (new(x, y), new(width, height));
        item.Add<Box>();
        return item;
    }
}
