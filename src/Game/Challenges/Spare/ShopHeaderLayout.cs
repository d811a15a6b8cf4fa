namespace Hollyrest;

/// The title of a part of the shop, which may lead somewhere.
public class ShopHeaderLayout : Layout
{
    readonly Label title = null!;
    readonly Button button = null!;

    public Action? OnPressed { get; set; }

    /// Takes a title, with or without what a press does.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is HeaderData header) (title.Text, OnPressed) = (header.LabelText, header.OnPressed);
        else title.Text = SafeSet.CheckType(data, out string? text) ? text ?? "" : "";
        button.Interactable = OnPressed is not null;
    }

    public override void Clear()
    {
        base.Clear();
        OnPressed = null;
    }

    public void OnPressedHandler() => OnPressed?.Invoke();
}
