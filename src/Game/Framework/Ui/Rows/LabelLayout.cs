namespace Hollyrest;

/// A list row that shows a single text.
public class LabelLayout : Layout
{
    readonly Label? label;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out string? text, allowNull: true) && label is not null) label.Text = text ?? "";
    }
}
