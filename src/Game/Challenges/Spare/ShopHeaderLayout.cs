namespace Hollyrest;

/// Title of a section in the shop, with an optional action for taps.
public class ShopHeaderLayout : Layout
{
    readonly Label title = null!;
    readonly Button button = null!;

    public Action? OnPressed { get; set; }

    /// Takes the text, or a HeaderData that adds an action for taps.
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
