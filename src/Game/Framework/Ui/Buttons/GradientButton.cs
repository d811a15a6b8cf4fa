namespace Hollyrest;

/// A button that takes its look from a style and can be as wide as its text.
public class GradientButton : Layout
{
    readonly LayoutPressHandler? pressHandler;
    readonly ButtonStyle? buttonStyle;

    /// On each side of the text.
    public float Padding { get; set; }
    public float MinLabelSize { get; set; }
    public bool FitToLabel { get; set; }

    public Label? Label => buttonStyle?.Label;

    public bool Interactable
    {
        get => pressHandler?.Interactable == true;
        set => SetInteractable(value);
    }

    /// A null argument leaves the text, style or action unchanged.
    public virtual void Set(string? text, ButtonStyle? style, Action? action)
    {
        if (text is not null) SetText(text);
        if (style is not null) SetStyle(style);
        if (action is not null) SetAction(action);
    }

    public void SetText(string text)
    {
        if (Label is not { } label) return;
        label.Text = text;
        if (FitToLabel) Rectangle.Width = MathF.Max(MinLabelSize, label.PreferredWidth + 2 * Padding);
    }

    public void SetStyle(ButtonStyle? style)
    {
        if (style is not null) buttonStyle?.Set(style);
    }

    public void SetAction(Action action)
    {
        if (pressHandler is not null) pressHandler.OnPressed = action;
    }

    public void SetInteractable(bool interactable) => pressHandler?.SetInteraction(interactable);

    public void SetFontSize(float size)
    {
        if (Label is { } label) label.Size = size;
    }

    /// Fits the width to the text. The padding is added once, not on each side.
    public void FitToText(float padding)
    {
        if (Label is { } label) Rectangle.Width = label.PreferredWidth + padding;
    }
}
