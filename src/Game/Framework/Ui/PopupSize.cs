using System.Numerics;

namespace Hollyrest;

/// Popups are laid out for phones. In a small window one grows as far as there is room, so that its letters can be read.
public class PopupSize : Component
{
    /// Pixels that a canvas unit should have.
    const float Readable = 0.68f;

    const float MostOfWidth = 0.9f, ShortestList = 420;

    /// Less where something stands out of the popup.
    public float MostOfHeight { get; set; } = 0.9f;

    /// Becomes shorter, so that the rest can be larger.
    readonly Rectangle? list;

    float wholeList, fitting = 1;

    /// On its way in or out it has another size.
    public override void OnUpdate()
    {
        if (Object.LocalScale.X == fitting) Object.LocalScale = new(Fit());
    }

    /// How large it is to be just now.
    public float Fit()
    {
        if (Object.Above<Canvas>() is not { } canvas) return 1;
        var room = canvas.Rectangle.Size * new Vector2(MostOfWidth, MostOfHeight);
        float wanted = Math.Max(1, Math.Min(Readable / canvas.Scale, room.X / Rectangle.Width));
        if (list is not null)
        {
            if (wholeList == 0) wholeList = list.Height;
            float others = Rectangle.Height - list.Height;
            list.Height = wanted > 1 ? Math.Clamp(room.Y / wanted - others, Math.Min(ShortestList, wholeList), wholeList) : wholeList;
        }
        return fitting = Math.Clamp(room.Y / Rectangle.Height, 1, wanted);
    }
}
