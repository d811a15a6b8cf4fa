namespace Hollyrest;

/// What speaks against sending a garden in: with places that must be filled, it can't be.
public class SubmissionPopupWarningLayout : Layout<string>
{
    readonly Label label = null!;

    public Color Required { get; set; }
    public Color Optional { get; set; }

    protected override void Take(string warning)
    {
        label.Text = warning;
        bool isAboutPlaces = warning == StringConstants.MissingRequiredItems || warning == StringConstants.MissingOneRequiredItem;
        Get<Box>()!.Color = isAboutPlaces ? Required : Optional;
    }

    /// Hidden, it keeps its place.
    public void Show(bool show) => Get<CanvasGroup>()!.Alpha = show ? 1 : 0;
}
