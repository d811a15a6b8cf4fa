using System.Numerics;

namespace Hollyrest;

/// Popups are laid out for phones. In a small window one grows as far as there is room, so that its letters can be read.
public class PopupSize : Component
{
    /// Pixels that a canvas unit should have. Sheets read like screens.
    const float Readable = 0.68f, ReadableScreen = 0.55f;

    const float ShortestList = 420;

    /// A sheet that is larger holds less beside each other. For one line less in it, it doesn't grow again.
    const float Steady = 1.05f;

    /// Less where something stands out of the popup.
    public float MostOfHeight { get; set; } = 0.9f;
    public float MostOfWidth { get; set; } = 0.9f;

    /// How far something stands out above a popup that hangs from the upper edge: where it grows, it hangs lower.
    public float Above { get; set; }

    /// Becomes shorter, so that the rest can be larger.
    readonly Rectangle? list;

    /// How low a popup of a given height may become instead. Whatever takes the rest of it has to scroll.
    public float Lowest { get; set; }

    /// Its size when it has arrived.
    public float Fitting { get; private set; } = 1;

    float whole, shown, hanging;

    /// It stays as wide as a screen, and needs no more than a phone has. Some stand aside in wide windows.
    bool IsSheet => Rectangle.AnchorMin.X != Rectangle.AnchorMax.X || Get<RisingSheet>() is not null;

    /// It is as high as the window, and stays so.
    bool Fills => Rectangle.AnchorMin.Y != Rectangle.AnchorMax.Y;

    Vector2 Room => Object.Parent!.Rectangle!.Size - new Vector2(0, 2 * ScreenFrame.AirAround(Rectangle));

    /// Columns have theirs from what is written there.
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

    /// Its lists are filled right after this, and need to know how wide they are.
    public override void OnEnable() => Object.LocalScale = new(Fit());

    /// After those who fill it. On its way in or out it has another size.
    public override void OnLateUpdate()
    {
        if (Object.LocalScale.X != Fitting) return;
        float last = Fitting;
        if (Fit() > last && Fitting < last * Steady && IsSheet) Fitting = last;
        Object.LocalScale = new(Fitting);
    }

    /// How large it is to be just now.
    public float Fit()
    {
        if (Object.Above<Canvas>() is not { } canvas) return 1;
        var room = Fills ? Room : canvas.Rectangle.Size * new Vector2(IsSheet ? 1 : MostOfWidth, MostOfHeight);
        float readable = IsSheet ? ReadableScreen : Readable;
        float wanted = Math.Max(1, Math.Min(readable / canvas.Scale, room.X / (IsSheet ? CanvasLayers.DefaultSize.X : Rectangle.Width)));
        float height = Height;
        if (list is not null)
        {
            float others = height - list.Height;
            height = others + (list.Height = Shorten(list.Height, ShortestList, room.Y / wanted - others, wanted > 1));
        }
        else if (Lowest > 0) Height = height = Shorten(height, Lowest, room.Y / wanted, wanted > 1);
        Fitting = Math.Clamp(room.Y / height, 1, wanted);
        if (Above > 0) Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { Y = hanging - Above * (Fitting - 1) };
        return Fitting;
    }

    /// Others may have made it longer or shorter since.
    float Shorten(float now, float shortest, float room, bool isSmall)
    {
        if (Fills) whole = Room.Y;
        else if (now != shown) whole = now;
        return shown = isSmall ? Math.Clamp(room, Math.Min(shortest, whole), whole) : whole;
    }
}
