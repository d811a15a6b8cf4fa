using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Where a caret stands in a label of one line.
public static class LabelCarets
{
    extension(Label label)
    {
        /// The caret before the letter at this index, measured from the pivot.
        public Rect CaretAt(int index)
        {
            using var letters = new SKFont(label.Font.Typeface, label.Size);
            var area = label.Rectangle.Area;
            float left = area.X + (area.Width - letters.MeasureText(label.Text)) * label.Align.Across(), height = label.PreferredHeight;
            return new(left + letters.MeasureText(label.Text.AsSpan(0, index)), area.YMax - height - (area.Height - height) * label.Align.Upright(), 0, height);
        }

        public int IndexAt(Vector2 point) => Enumerable.Range(0, label.Text.Length + 1).MinBy(index => MathF.Abs(label.CaretAt(index).X - point.X));
    }
}
