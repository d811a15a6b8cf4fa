namespace Hollyrest;

/// In a text field: offers to paste while the field is chosen and empty, and there is something to paste.
public class TextInputPasteLayout : Layout
{
    readonly SimpleTooltip tooltip = null!;

    bool isAwaitingInput;

    TextField InputField => field ??= Object.Above<TextField>()!;

    static bool HasClipboardInput => Clipboard.Text is { Length: > 0 };

    public override void OnCreate() => tooltip.SetData(StringConstants.Paste);

    public override void OnDisable() => isAwaitingInput = false;

    /// Reads the clipboard only when the field becomes focused and empty, and not on every frame.
    public override void OnUpdate()
    {
        bool waits = InputField is { IsFocused: true, Text.Length: 0 };
        if (waits != isAwaitingInput) SetDirty();
        isAwaitingInput = waits;
        base.OnUpdate();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (isAwaitingInput && HasClipboardInput) tooltip.Show();
        else if (tooltip.IsVisible) tooltip.Hide();
    }

    public void PasteToInputField() => InputField.Type(Clipboard.Text);
}
