using System.Numerics;

namespace Hollyrest;

/// Layout of the design screen. The item picker covers the part below the garden in a portrait window, and the part to its right in a wide one.
public partial class DesignScreen
{
    const float GardenShare = 0.563f, Overlap = 28, Beside = 760, Air = 24, Above = 68, RoundCorners = 56, Fence = 170;
    const double SlideSeconds = 0.4;

    /// Editing controls, which fade out after submission.
    readonly List<CanvasGroup> tools = [];

    /// Group of the header, which stays visible above the rewards after submission.
    readonly CanvasGroup headerGroup = null!;

    readonly Rectangle gardenArea = null!, bottomContainer = null!, pickerSheet = null!, pickerGround = null!;

    Vector2 arranged;

    /// Whether the layout was recalculated: the next Arrange then moves everything into place without animation.
    bool isDivided;

    bool isPickerOpen;

    /// Submission popup that covers part of the garden. Null while the player designs, but kept after the submission.
    Rectangle? sheet;

    Vector3 framed;

    bool IsWide => Rectangle.Width > Rectangle.Height;

    /// Height that the garden loses to the item picker in a portrait window.
    float Below => Visible - MathF.Min(arranged.X, Visible * GardenShare);

    /// Height of the part in the window. Screens extend above the window's upper edge, where phones have a camera cutout.
    float Visible => arranged.Y - (GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0);

    /// How much of the garden's area is covered on the right, below and above.
    Vector3 Covered => IsWide ? new(MathF.Max(Beside, SheetSize.X + 2 * Air), 0, warnings.CoveredHeight) : new(0, CoveredBelow, warnings.CoveredHeight);

    float CoveredBelow => sheet is not null ? SheetSize.Y - RoundCorners
        : isPickerOpen ? Below
        : instructions.Rectangle.Height - RoundCorners - Overlap;

    /// Size of the popup as drawn: popups are scaled up in small windows.
    Vector2 SheetSize => sheet is null ? default : sheet.Size * sheet.Object.LocalScale.X;

    /// Frames the garden in the area that an open popup leaves free, or as usual for null. The header fades out meanwhile, since the popup has its own currency
    /// button in that place.
    public void SetCoveringPopup(Rectangle? sheet)
    {
        this.sheet = sheet;
        headerGroup.FadeTo(sheet is null ? 1 : 0, SlideSeconds);
    }

    /// Reframes the garden when the panels over it change their size, for example with their text.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (design is not null && framed != Covered) designView.SetFrame(framed = Covered, SlideSeconds);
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
        if (arranged != Rectangle.Size)
        {
            ResizePanels();
            SelectionPanel.Rebuild();
        }
        bool isOpen = design?.SelectedSpawner is not null;
        if (isOpen == isPickerOpen && !isDivided) return;
        double seconds = isDivided ? 0 : SlideSeconds;
        (isPickerOpen, isDivided) = (isOpen, false);
        designView.SetFrame(framed = Covered, seconds);
        // In a wide window, the currencies and the token counter slide into the window's corner while the picker is closed.
        foreach (var corner in (Rectangle[])[header.Purse, designView.Tokens])
        {
            Tweens.Kill(corner.Object);
            corner.SlideToX(IsWide && !isOpen && !IsHandedIn ? Beside : 0, seconds).Ease(Ease.InOutCubic);
        }
        Tweens.Kill(pickerSheet.Object);
        // The extra distance hides the fence that friends look over, which stands above the picker's edge.
        pickerSheet.SlideToY(isOpen ? 0 : -bottomContainer.Height - Fence, seconds).Ease(isOpen ? Ease.OutCubic : Ease.InCubic);
    }

    void ResizePanels()
    {
        (arranged, isDivided) = (Rectangle.Size, true);
        bottomContainer.OffsetMin = IsWide ? new(arranged.X - Beside, Air) : Vector2.Zero;
        bottomContainer.OffsetMax = new(IsWide ? -Air : 0, (IsWide ? Visible - Air - Above : Below + Overlap) - arranged.Y);
        SelectionPanel.RoomAbove = IsWide ? Air + Above : Fence;
        pickerGround.OffsetMin = new(0, IsWide ? 0 : -RoundCorners);
        gardenArea.OffsetMax = new(IsWide ? -Beside : 0, 0);
        headerGroup.Rectangle.OffsetMin = new(IsWide && IsHandedIn ? arranged.X - Beside : 0, 0);
        headerGroup.Rectangle.OffsetMax = IsHandedIn ? Vector2.Zero : gardenArea.OffsetMax;
        SimpleContainer.Refresh(bottomContainer.Object);
    }
}
