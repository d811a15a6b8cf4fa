using System.Numerics;

namespace Hollyrest;

/// A UI target for the tutorial, with settings for its tooltips, pulses and highlights.
public class NUFTarget : UITarget
{
    readonly Rectangle? highlightTarget;

    /// Places of a tooltip and its pointer, and the tooltip's parent. The target itself determines those that are null.
    public Rectangle? TooltipAnchor { get; set; }
    /// <inheritdoc cref="TooltipAnchor"/>
    public Rectangle? TooltipPointerAnchor { get; set; }
    /// <inheritdoc cref="TooltipAnchor"/>
    public Rectangle? TooltipRectParent { get; set; }

    /// The object that pulses instead of the target.
    public Rectangle? PulseTarget { get; set; }

    /// Name of another target to use instead of this one.
    public string RerouteTooltipParent { get; set; } = "";

    public bool UseAreaPulse { get; set; }

    /// Whether TooltipOffset applies only to a tooltip below the target.
    public bool OffsetOnlyWhenFlip { get; set; }
    public Vector2 TooltipOffset { get; set; }
    public Vector2 TooltipPointerOffset { get; set; }

    /// Where a tooltip above the target starts to slide in, relative to its place. A tooltip below the target uses the opposite height.
    public Vector2 SlideInOffset { get; set; }

    /// The object that a highlight lifts above the dark layer.
    public Rectangle Highlighted => highlightTarget ?? Rectangle;

    public void SetTooltipOffset(Vector2 offset) => TooltipOffset = offset;
    public void SetTooltipPointerOffset(Vector2 offset) => TooltipPointerOffset = offset;
    public void SetTooltipOffsets(Vector2 tooltip, Vector2 pointer) => (TooltipOffset, TooltipPointerOffset) = (tooltip, pointer);
}
