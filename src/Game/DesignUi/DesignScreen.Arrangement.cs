using System.Numerics;

namespace Hollyrest;

/// Layout of the design screen. The item picker covers the part below the garden in a portrait window, and the part to its right in a wide one.
public partial class DesignScreen
{
    const float GardenShare = 0.563f, Overlap = 28, WidePickerWidth = 760, PanelMargin = 24, IndicatorOverhang = 68, CornerRadius = 56, FenceHeight = 170;
    const double SlideSeconds = 0.4;

    /// Editing controls, which fade out after submission.
    readonly List<CanvasGroup> tools = [];

    /// Group of the header, which stays visible above the rewards after submission.
    readonly CanvasGroup headerGroup = null!;

    readonly Rectangle gardenArea = null!, bottomContainer = null!, pickerSheet = null!, pickerBackground = null!;

    Vector2 arrangedSize;

    /// Whether the layout was recalculated: the next Arrange then moves everything into place without animation.
    bool isLayoutReset;

    bool isPickerOpen;

    /// Submission popup that covers part of the garden. Null while the player designs, but kept after the submission.
    Rectangle? coveringPopup;

    Vector3 framedMargins;

    bool IsWide => Rectangle.Width > Rectangle.Height;

    /// Height that the garden loses to the item picker in a portrait window.
    float Below => Visible - MathF.Min(arrangedSize.X, Visible * GardenShare);

    /// Height of the part in the window. Screens extend above the window's upper edge, where phones have a camera cutout.
    float Visible => arrangedSize.Y - (GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0);

    /// How much of the garden's area is covered on the right, below and above.
    Vector3 CoveredMargins => IsWide
        ? new(MathF.Max(WidePickerWidth, CoveringPopupSize.X + 2 * PanelMargin), 0, warnings.CoveredHeight)
        : new(0, CoveredBottomMargin, warnings.CoveredHeight);

    float CoveredBottomMargin => coveringPopup is not null ? CoveringPopupSize.Y - CornerRadius
        : isPickerOpen ? Below
        : instructions.Rectangle.Height - CornerRadius - Overlap;

    /// Size of the popup as drawn: popups are scaled up in small windows.
    Vector2 CoveringPopupSize => coveringPopup is null ? default : coveringPopup.Size * coveringPopup.Object.LocalScale.X;

    /// Frames the garden in the area that an open popup leaves free, or as usual for null. The header fades out meanwhile, since the popup has its own currency
    /// button in that place.
    public void SetCoveringPopup(Rectangle? popup)
    {
        coveringPopup = popup;
        headerGroup.FadeTo(popup is null ? 1 : 0, SlideSeconds);
    }

    /// Reframes the garden when the panels over it change their size, for example with their text.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (design is not null && framedMargins != CoveredMargins) designView.SetFrame(framedMargins = CoveredMargins, SlideSeconds);
    }

    /// Switches to the state after submission: the editing controls fade out, and the header shows the player's level and stars.
    void ShowSubmitted()
    {
        foreach (var group in tools.Where(group => group != headerGroup)) group.FadeTo(0, SlideSeconds);
        header.SetOnDesignSubmittedButtonStates();
        ResizePanels();
        headerGroup.Alpha = 0;
        headerGroup.FadeTo(1, 1);
    }

    void Arrange()
    {
        if (arrangedSize != Rectangle.Size)
        {
            ResizePanels();
            SelectionPanel.Rebuild();
        }
        bool isOpen = design?.SelectedSpawner is not null;
        if (isOpen == isPickerOpen && !isLayoutReset) return;
        double seconds = isLayoutReset ? 0 : SlideSeconds;
        (isPickerOpen, isLayoutReset) = (isOpen, false);
        designView.SetFrame(framedMargins = CoveredMargins, seconds);
        // In a wide window, the currencies and the token counter slide into the window's corner while the picker is closed.
        foreach (var corner in (Rectangle[])[header.CurrencyHolder, designView.Tokens])
        {
            Tweens.Kill(corner.Object);
            corner.SlideToX(IsWide && !isOpen && !IsSubmitted ? WidePickerWidth : 0, seconds).Ease(Ease.InOutCubic);
        }
        Tweens.Kill(pickerSheet.Object);
        // The extra distance hides the fence that friends look over, which stands above the picker's edge.
        pickerSheet.SlideToY(isOpen ? 0 : -bottomContainer.Height - FenceHeight, seconds).Ease(isOpen ? Ease.OutCubic : Ease.InCubic);
    }

    void ResizePanels()
    {
        (arrangedSize, isLayoutReset) = (Rectangle.Size, true);
        bottomContainer.OffsetMin = IsWide ? new(arrangedSize.X - WidePickerWidth, PanelMargin) : Vector2.Zero;
        bottomContainer.OffsetMax = new(IsWide ? -PanelMargin : 0, (IsWide ? Visible - PanelMargin - IndicatorOverhang : Below + Overlap) - arrangedSize.Y);
        SelectionPanel.FenceHeight = IsWide ? PanelMargin + IndicatorOverhang : FenceHeight;
        pickerBackground.OffsetMin = new(0, IsWide ? 0 : -CornerRadius);
        gardenArea.OffsetMax = new(IsWide ? -WidePickerWidth : 0, 0);
        headerGroup.Rectangle.OffsetMin = new(IsWide && IsSubmitted ? arrangedSize.X - WidePickerWidth : 0, 0);
        headerGroup.Rectangle.OffsetMax = IsSubmitted ? Vector2.Zero : gardenArea.OffsetMax;
        SimpleContainer.Refresh(bottomContainer.Object);
    }
}
