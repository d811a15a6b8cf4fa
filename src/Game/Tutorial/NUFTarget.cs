using System.Numerics;

namespace Hollyrest;

/// A target that the tutorial can point at, and how it does that.
public class NUFTarget : UITarget
{
    readonly Rectangle? highlightTarget;

    /// Where a tooltip, its pointer and the tooltip's parent are. Without them, the target itself says it.
    public Rectangle? TooltipAnchor { get; set; }
    /// <inheritdoc cref="TooltipAnchor"/>
    public Rectangle? TooltipPointerAnchor { get; set; }
    /// <inheritdoc cref="TooltipAnchor"/>
    public Rectangle? TooltipRectParent { get; set; }

    /// What pulses, instead of the target itself.
    public Rectangle? PulseTarget { get; set; }

    /// The name of another target that stands in for this one.
    public string RerouteTooltipParent { get; set; } = "";

    public bool UseAreaPulse { get; set; }

    /// The tooltip's offset holds only below the target.
    public bool OffsetOnlyWhenFlip { get; set; }
    public Vector2 TooltipOffset { get; set; }
    public Vector2 TooltipPointerOffset { get; set; }

    /// From where it comes when it stands above the target; below, from the other side.
    public Vector2 SlideInOffset { get; set; }

    /// What is lifted out of the dark.
    public Rectangle Highlighted => highlightTarget ?? Rectangle;

    public void SetTooltipOffset(Vector2 offset) => TooltipOffset = offset;
    public void SetTooltipPointerOffset(Vector2 offset) => TooltipPointerOffset = offset;
    public void SetTooltipOffsets(Vector2 tooltip, Vector2 pointer) => (TooltipOffset, TooltipPointerOffset) = (tooltip, pointer);
}
