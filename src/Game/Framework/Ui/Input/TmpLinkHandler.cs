using System.Numerics;

namespace Hollyrest;

/// Opens the link that is tapped in a text.
public class TmpLinkHandler : Component, IPointerClick, IHasCursor
{
    Label? label;

    public CursorShape Look => LinkAt(Pointers.Position) is null ? CursorShape.Arrow : CursorShape.Hand;

    public override void OnCreate()
    {
        label = Get<Label>();
        if (label is null) Output.Error("no label found");
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (LinkAt(e.Position) is { } link) CanvasManager.Instance?.OpenWebView(link);
    }

    string? LinkAt(Vector2 point) => label?.LinkAt(label.Rectangle.ToLocal(point));
}
