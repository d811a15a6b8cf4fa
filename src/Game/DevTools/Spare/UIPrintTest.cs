using System.Numerics;

namespace Hollyrest;

/// Logs the position of its rectangle in every coordinate system.
public class UIPrintTest : Component
{
    public void PrintTest()
    {
        Log.LogChannel("Print Test");
        Print("rectTransform.position", Object.Position);
        Print("rectTransform.localPosition", Object.LocalPosition);
        Print("rectTransform.anchoredPosition", new(Rectangle.AnchoredPosition, 0));
        Print("rectTransform.rect.position", new(Rectangle.Area.Position, 0));
        Print("rectTransform.pivot", new(Rectangle.Pivot, 0));
        Print("rectTransform.transform.position", Object.Position);
        Print("rectTransform.transform.localPosition", Object.LocalPosition);
    }

    static void Print(string name, Vector3 value) =>
        Log.LogChannel(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{name} ({value.X:0.000}, {value.Y:0.000}, {value.Z:0.000})"));
}
