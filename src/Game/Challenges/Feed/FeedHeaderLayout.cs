namespace Hollyrest;

/// The title of a part of the feed. Some lead there.
public class FeedHeaderLayout : Layout
{
    readonly Label title = null!;

    /// Takes a title, with or without what a press does.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var header = data as HeaderData ?? new(data as string ?? "");
        title.Text = header.LabelText;
        var button = Get<Button>()!;
        (button.Pressed, button.Interactable) = (header.OnPressed, header.OnPressed is not null);
    }
}

public sealed record HeaderData(string LabelText, Action? OnPressed = null);
