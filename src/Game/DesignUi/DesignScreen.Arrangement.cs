using System.Numerics;

namespace Hollyrest;

/// The garden has the upper part of an upright window and the left part of a wide one. What covers the rest goes away when nothing is to be chosen.
public partial class DesignScreen
{
    const float GardenShare = 0.563f, Overlap = 28, Beside = 760, Air = 24, RoundCorners = 56;
    const double SlideSeconds = 0.4;

    readonly Rectangle gardenArea = null!, bottomContainer = null!, pickerSheet = null!, pickerGround = null!;

    Vector2 arranged;
    bool isPickerOpen;

    bool IsWide => Rectangle.Width > Rectangle.Height;

    void Arrange()
    {
        bool isResized = arranged != Rectangle.Size;
        if (isResized) Divide();
        bool isOpen = design?.SelectedSpawner is not null;
        if (isOpen == isPickerOpen && !isResized) return;
        isPickerOpen = isOpen;
        Tweens.Kill(pickerSheet.Object);
        float y = isOpen ? 0 : -bottomContainer.Height - 2 * RoundCorners;
        if (isResized) pickerSheet.AnchoredPosition = new(0, y);
        else pickerSheet.SlideToY(y, SlideSeconds).Ease(isOpen ? Ease.OutCubic : Ease.InCubic).With(pickerSheet.Object);
    }

    void Divide()
    {
        arranged = Rectangle.Size;
        float covered = arranged.Y - MathF.Min(arranged.X, arranged.Y * GardenShare);
        bottomContainer.OffsetMin = IsWide ? new(arranged.X - Beside, Air) : Vector2.Zero;
        bottomContainer.OffsetMax = IsWide ? new(-Air) : new(0, covered + Overlap - arranged.Y);
        pickerGround.OffsetMin = new(0, IsWide ? 0 : -RoundCorners);
        gardenArea.OffsetMax = new(IsWide ? -Beside : 0, 0);
        designView.SetFrame(IsWide ? new Edges(0, 0, Beside, 0) : new Edges(0, 0, 0, covered));
    }
}
