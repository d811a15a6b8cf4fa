using System.Numerics;

namespace Hollyrest;

/// Keeps a mark beside a text, however long the text is.
public class RectTransformOffsetter : Component
{
    public enum AlingRectTransformOffsetter { UpperRight, UpperLeft, CenterRight, CenterLeft, Center, BottomRight, BottomLeft }

    readonly Label? label;

    /// Away from the text; in the middle of it to the right and upwards.
    public Vector2 Offset { get; set; }
    public AlingRectTransformOffsetter Align { get; set; }

    public void Refresh()
    {
        if (label is null)
        {
            Output.Warn("Label or Checkmark RectTransform reference not set in RectTransformOffsetter.");
            return;
        }
        var (across, upright) = Align switch
        {
            AlingRectTransformOffsetter.UpperRight => (1, 1),
            AlingRectTransformOffsetter.UpperLeft => (-1, 1),
            AlingRectTransformOffsetter.CenterRight => (1, 0),
            AlingRectTransformOffsetter.CenterLeft => (-1, 0),
            AlingRectTransformOffsetter.BottomRight => (1, -1),
            AlingRectTransformOffsetter.BottomLeft => (-1, -1),
            _ => (0, 0),
        };
        var (at, pivot) = (label.Object.LocalPosition, label.Rectangle.Pivot);
        float x = Away(across, label.PreferredWidth, pivot.X, Offset.X), y = Away(upright, label.PreferredHeight, pivot.Y, Offset.Y);
        Object.LocalPosition = new(at.X + x, at.Y + y, Object.LocalPosition.Z);

        static float Away(int side, float length, float pivot, float offset) => side switch
        {
            > 0 => offset + length * (1 - pivot),
            < 0 => -(offset + length * pivot),
            _ => offset,
        };
    }
}
