namespace Hollyrest;

/// Opens the link that is tapped in a text.
public class TmpLinkHandler : Component, IPointerClick
{
    Label? label;

    public void OnPointerClick(PointerEvent e)
    {
        label ??= Get<Label>();
        if (label is null) Output.Error("no label found");
        else if (label.LinkAt(label.Rectangle.ToLocal(e.Position)) is { } link) Engine.Get<CanvasManager>()?.OpenWebView(link);
    }
}
