using System.Numerics;

namespace Hollyrest;

/// Scales a popup up in a small window, as far as there is room, so that its text stays readable. Popups are laid out for phones.
public class PopupSize : Component
{
    /// Least number of pixels per canvas unit at which text is readable, in popups and in sheets.
    const float MinPixelsPerUnit = 0.68f, MinSheetPixelsPerUnit = 0.55f;

    const float MinListHeight = 420;

    /// Hysteresis for sheets: a larger scale leaves less width for the content, which may change its height. Smaller increases are ignored, so that the scale
    /// doesn't oscillate.
    const float MinScaleIncrease = 1.05f;

    /// Greatest part of the window's height and width that the popup may take. Less if something sticks out of the popup.
    public float MaxHeightShare { get; set; } = 0.9f;
    public float MaxWidthShare { get; set; } = 0.9f;

    /// Height of what sticks out above a popup that is anchored to the upper edge. An enlarged popup is moved down accordingly.
    public float OverhangHeight { get; set; }

    /// The list that is shortened to leave room for a larger scale.
    readonly Rectangle? list;

    /// Least height to which a popup without a list field may be shortened; its content has to scroll. 0 keeps the height.
    public float Lowest { get; set; }

    /// The scale of the popup at rest, after its opening animation.
    public float Fitting { get; private set; } = 1;

    float whole, shown, hanging;

    /// Whether the popup is a sheet, which is as wide as a screen, or stands at the side of a wide window.
    bool IsSheet => Rectangle.AnchorMin.X != Rectangle.AnchorMax.X || Get<RisingSheet>() is not null;

    /// Whether the popup is stretched to the height of the window.
    bool IsFullHeight => Rectangle.AnchorMin.Y != Rectangle.AnchorMax.Y;

    Vector2 AvailableSize => Object.Parent!.Rectangle!.Size - new Vector2(0, 2 * ScreenFrame.VerticalMargin(Rectangle));

    /// The height of the popup; in a column it is set through Sizing.
    float Height
    {
        get => Get<Sizing>()?.PreferredHeight ?? Rectangle.Height;
        set
        {
            if (Get<Sizing>() is { PreferredHeight: not null } sizing) sizing.PreferredHeight = value;
            else Rectangle.Height = value;
        }
    }

    public override void OnCreate() => hanging = Rectangle.AnchoredPosition.Y;

    /// Lists are filled right after this and need to know their width.
    public override void OnEnable() => Object.LocalScale = new(Fit());

    /// Runs after the popup's content has been updated. Skipped while the popup opens or closes, since it has another scale then.
    public override void OnLateUpdate()
    {
        if (Object.LocalScale.X != Fitting) return;
        float last = Fitting;
        if (Fit() > last && Fitting < last * MinScaleIncrease && IsSheet) Fitting = last;
        Object.LocalScale = new(Fitting);
    }

    /// Calculates the scale for the current window and content.
    public float Fit()
    {
        if (Object.Above<Canvas>() is not { } canvas) return 1;
        var room = IsFullHeight ? AvailableSize : canvas.Rectangle.Size * new Vector2(IsSheet ? 1 : MaxWidthShare, MaxHeightShare);
        float readable = IsSheet ? MinSheetPixelsPerUnit : MinPixelsPerUnit;
        float wanted = Math.Max(1, Math.Min(readable / canvas.Scale, room.X / (IsSheet ? CanvasLayers.DefaultSize.X : Rectangle.Width)));
        float height = Height;
        if (list is not null)
        {
            float others = height - list.Height;
            height = others + (list.Height = Shorten(list.Height, MinListHeight, room.Y / wanted - others, wanted > 1));
        }
        else if (Lowest > 0) Height = height = Shorten(height, Lowest, room.Y / wanted, wanted > 1);
        Fitting = Math.Clamp(room.Y / height, 1, wanted);
        if (OverhangHeight > 0) Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { Y = hanging - OverhangHeight * (Fitting - 1) };
        return Fitting;
    }

    /// Shortens a length to the available room, or restores it. A length that wasn't set here was changed by other code, and counts as the new full length.
    float Shorten(float now, float shortest, float room, bool isSmall)
    {
        if (IsFullHeight) whole = AvailableSize.Y;
        else if (now != shown) whole = now;
        return shown = isSmall ? Math.Clamp(room, Math.Min(shortest, whole), whole) : whole;
    }
}
