namespace Hollyrest;

/// A place in the field for a code: it shows its character, or a blinking caret if the next one goes here.
public class InputSlot : Component
{
    const double BlinkSeconds = 0.5;

    readonly Label label = null!;
    readonly SceneObject caret = null!;
    readonly Box ground = null!;

    bool isNext;
    double since;

    public void Set(string text, bool isNext)
    {
        label.Text = text;
        (this.isNext, since) = (isNext, Loop.UnscaledNow);
        ground.OutlineColor = Styles.Get<Color>(isNext ? "leaf" : "track");
        caret.ActiveSelf = isNext;
    }

    public override void OnUpdate()
    {
        if (isNext) caret.ActiveSelf = (Loop.UnscaledNow - since) % (2 * BlinkSeconds) < BlinkSeconds;
    }
}
