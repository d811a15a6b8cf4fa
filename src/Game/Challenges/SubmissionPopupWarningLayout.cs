namespace Hollyrest;

/// What speaks against sending a garden in: with places that must be filled, it can't be.
public class SubmissionPopupWarningLayout : Layout
{
    readonly Label label = null!;

    public Color Required { get; set; }
    public Color Optional { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not string warning) return;
        label.Text = warning;
        Get<Box>()!.Color = warning == StringConstants.MissingRequiredItems ? Required : Optional;
    }

    /// Hidden, it keeps its place.
    public void Show(bool show) => Get<CanvasGroup>()!.Alpha = show ? 1 : 0;
}
