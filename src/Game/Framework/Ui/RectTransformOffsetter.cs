using System.Numerics;

namespace Hollyrest;

/// Positions an object, such as a check mark, relative to a label's text, however long the text is.
public class RectTransformOffsetter : Component
{
    public enum AlingRectTransformOffsetter { UpperRight, UpperLeft, CenterRight, CenterLeft, Center, BottomRight, BottomLeft }

    readonly Label? label;

    /// Distance from the text. Along an axis on which the object is centred, the offset to the right or upwards.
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
