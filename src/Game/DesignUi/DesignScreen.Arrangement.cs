using System.Numerics;

namespace Hollyrest;

/// The garden has the upper part of an upright window and the left part of a wide one. What covers the rest goes away when nothing is to be chosen.
public partial class DesignScreen
{
    const float GardenShare = 0.563f, Overlap = 28, Beside = 760, Air = 24, Above = 68, RoundCorners = 56, Fence = 170;
    const double SlideSeconds = 0.4;

    /// What one works with, which fades while one only looks.
    readonly List<CanvasGroup> tools = [];

    /// Stays above what the garden has earned.
    readonly CanvasGroup headerGroup = null!;

    readonly Rectangle gardenArea = null!, bottomContainer = null!, pickerSheet = null!, pickerGround = null!;

    Vector2 arranged;

    /// Everything has its room, and isn't there yet.
    bool isDivided;

    bool isPickerOpen;

    /// Above it the garden is looked at as a whole.
    Rectangle? sheet;

    Vector3 framed;

    bool IsWide => Rectangle.Width > Rectangle.Height;

    /// What the garden loses to the picker in an upright window.
    float Below => Visible - MathF.Min(arranged.X, Visible * GardenShare);

    /// The screen reaches beyond the upper edge of the window, where phones have a camera.
    float Visible => arranged.Y - (GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0);

    /// How much of the garden's area is covered on the right, below and above.
    Vector3 Covered => IsWide ? new(MathF.Max(Beside, SheetSize.X + 2 * Air), 0, warnings.Reach) : new(0, CoveredBelow, warnings.Reach);

    float CoveredBelow => sheet is not null ? SheetSize.Y - RoundCorners
        : isPickerOpen ? Below
        : instructions.Rectangle.Height - RoundCorners - Overlap;

    /// In a small window it is larger than it was laid out.
    Vector2 SheetSize => sheet is null ? default : sheet.Size * sheet.Object.LocalScale.X;

    /// Null when the player goes back to work. Meanwhile the sheet's purse hangs where the header is.
    public void LookFrom(Rectangle? sheet)
    {
        this.sheet = sheet;
        headerGroup.FadeTo(sheet is null ? 1 : 0, SlideSeconds);
    }

    /// What covers the garden grows and shrinks with what is written there.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (design is not null && framed != Covered) designView.SetFrame(framed = Covered, SlideSeconds);
    }

    /// There is nothing more to do in the garden. Its maker's level and stars come with what it has earned.
    void ShowMaker()
    {
        foreach (var group in tools.Where(group => group != headerGroup)) group.FadeTo(0, SlideSeconds);
        header.SetOnDesignSubmittedButtonStates();
        Divide();
        headerGroup.Alpha = 0;
        headerGroup.FadeTo(1, 1);
    }

    void Arrange()
    {
        if (arranged != Rectangle.Size)
        {
            Divide();
            SelectionPanel.Rebuild();
        }
        bool isOpen = design?.SelectedSpawner is not null;
        if (isOpen == isPickerOpen && !isDivided) return;
        double seconds = isDivided ? 0 : SlideSeconds;
        (isPickerOpen, isDivided) = (isOpen, false);
        designView.SetFrame(framed = Covered, seconds);
        // Without the picker beside them, they have the window's corner.
        foreach (var corner in (Rectangle[])[header.Purse, designView.Tokens])
        {
            Tweens.Kill(corner.Object);
            corner.SlideToX(IsWide && !isOpen && !IsHandedIn ? Beside : 0, seconds).Ease(Ease.InOutCubic);
        }
        Tweens.Kill(pickerSheet.Object);
        // Friends may look over its edge.
        pickerSheet.SlideToY(isOpen ? 0 : -bottomContainer.Height - Fence, seconds).Ease(isOpen ? Ease.OutCubic : Ease.InCubic);
    }

    void Divide()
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
