using System.Numerics;
using SkiaSharp;

namespace Stage;

/// A box with a nose that points at something.
[KeptInCopies]
public sealed class Bubble : Box
{
    /// The nose is a square that stands on its corner, half of it beneath the box.
    const float NoseSize = 50, NoseRadius = 10;

    /// Distance from the target and from the edges of the visible area, in canvas units.
    const float Distance = 16;

    Vector2 tip;
    float noseScale = 1;

    /// The point that the nose points at, in canvas units from the pivot. The nose appears on that side of the box.
    public Vector2 Tip { get => tip; set => Set(ref tip, value); }

    public float NoseScale { get => noseScale; set => Set(ref noseScale, value); }

    float NoseLength => noseScale * NoseSize;

    /// Places the bubble above the target, or below it where there is more room; isAbove forces a side. With isBeside it stands to the left or right, on the
    /// side of the nearer window edge if it fits there, so that it doesn't cover what the player works with.
    public void PointAt(IHasSceneObject target, bool isBeside = false, bool? isAbove = null)
    {
        var around = Object.Parent!.Rectangle!;
        var (room, there, half) = (GetVisibleArea(around), target.Object.Rectangle!.WorldArea, Rectangle.Size / 2);
        Vector2 low = around.ToLocal(there.Position), high = around.ToLocal(there.Position + there.Size), end = (low + high) / 2;
        var (along, across) = isBeside ? (1, 0) : (0, 1);
        float aside = Math.Max(0, room.Size[along] / 2 - half[along] - Distance), away = half[across] + Distance + NoseLength / MathF.Sqrt(2);
        float before = low[across] - room.Position[across], after = (room.Position + room.Size)[across] - high[across];
        bool isBeyond = isAbove ?? after >= before != (isBeside && Math.Min(before, after) >= away + half[across] + Distance);
        end[across] = isBeyond ? high[across] : low[across];
        var middle = end;
        middle[along] = room.Center[along] + Math.Clamp(end[along] - room.Center[along], -aside, aside);
        middle[across] += isBeyond ? away : -away;
        Rectangle.LocalPosition = middle + (Rectangle.Pivot - new Vector2(0.5f)) * Rectangle.Size;
        Tip = end - Rectangle.LocalPosition;
    }

    /// The area that the window and all masks above leave visible. The size of the bubble's parent doesn't matter.
    static Rect GetVisibleArea(Rectangle around)
    {
        Vector2 low = new(float.MinValue), high = new(float.MaxValue);
        for (var above = around.Object; above is not null; above = above.Parent)
        {
            if (above.Rectangle is not { } place || above.Parent?.Rectangle is not null && above.Get<Mask>() is null) continue;
            (low, high) = (Vector2.Max(low, place.WorldArea.Position), Vector2.Min(high, place.WorldArea.Position + place.WorldArea.Size));
        }
        low = around.ToLocal(low);
        return new(low, around.ToLocal(high) - low);
    }

    public override SKRect Extent(SKRect area)
    {
        var extent = base.Extent(area);
        extent.Inflate(NoseLength, NoseLength);
        return extent;
    }

    internal override void DrawDropShadow(SKCanvas canvas, SKRect area)
    {
        base.DrawDropShadow(canvas, area);
        DrawNose(canvas, area, nose => base.DrawDropShadow(canvas, nose));
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        DrawNose(canvas, area, nose => canvas.DrawRoundRect(nose, noseScale * NoseRadius, noseScale * NoseRadius, Paints.Fill(Color)));
        base.Draw(canvas, area);
    }

    void DrawNose(SKCanvas canvas, SKRect area, Action<SKRect> draw)
    {
        var own = Rectangle.Area;
        var at = new SKPoint(tip.X - own.XMin, own.YMax - tip.Y);
        if (area.Contains(at)) return;
        // The nose keeps clear of the rounded corners.
        float edge = Radius.Largest + NoseLength / 2;
        bool isBeside = at.Y > area.Top && at.Y < area.Bottom;
        float x = isBeside ? Math.Clamp(at.X, area.Left, area.Right) : Math.Clamp(at.X, Math.Min(edge, area.MidX), Math.Max(area.Right - edge, area.MidX));
        float y = isBeside ? Math.Clamp(at.Y, Math.Min(edge, area.MidY), Math.Max(area.Bottom - edge, area.MidY)) : Math.Clamp(at.Y, area.Top, area.Bottom);
        int saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(45);
        draw(SKRect.Create(-NoseLength / 2, -NoseLength / 2, NoseLength, NoseLength));
        canvas.RestoreToCount(saved);
    }
}
