using System.Numerics;

namespace Stage;

/// The attributes that every element has, for the place, size and state of its object.
static class Placement
{
    /// In the order in which they are applied, since some depend on earlier ones.
    public static readonly string[] Names = ["active", "layer", "rotation", "scale", "anchor", "pivot", "size", "width", "height", "margin", "position"];

    /// With none of these a flat object fills its parent, unless that arranges its children.
    static readonly string[] placingAttributes = ["anchor", "size", "width", "height", "position"];

    public static void Prepare(SceneObject item, IEnumerable<string> given)
    {
        if (item.Rectangle is not { } rectangle || given.Intersect(placingAttributes, StringComparer.OrdinalIgnoreCase).Any()) return;
        if (item.Parent?.Get<Arranger>() is null || item.Get<Sizing>() is { Ignored: true }) Anchor(rectangle, "stretch");
    }

    public static void Set(SceneObject item, string name, string text)
    {
        switch (name)
        {
            case "active": item.ActiveSelf = Read<bool>(text); return;
            case "layer": item.Layer = ReadLayer(text); return;
            case "scale": item.LocalScale = Read<Vector3>(text); return;
            // A single angle turns in the plane of the screen.
            case "rotation": item.LocalAngles = text.AsSpan().IndexOfAny(' ', ',') < 0 ? new(0, 0, Read<float>(text)) : Read<Vector3>(text); return;
            case "position" when item.Rectangle is null: item.LocalPosition = Read<Vector3>(text); return;
        }
        if (item.Rectangle is not { } rectangle) throw new FormatException($"\"{name}\" is for objects on a canvas.");
        switch (name)
        {
            case "anchor": Anchor(rectangle, text); break;
            case "pivot": rectangle.Pivot = Read<Vector2>(text); break;
            case "size": Resize(rectangle, Read<Vector2>(text), Axes.Both); break;
            case "width": Resize(rectangle, rectangle.SizeDelta with { X = Read<float>(text) }, Axes.Width); break;
            case "height": Resize(rectangle, rectangle.SizeDelta with { Y = Read<float>(text) }, Axes.Height); break;
            case "margin": Margin(rectangle, Read<Edges>(text)); break;
            case "position": rectangle.AnchoredPosition = Read<Vector2>(text); break;
        }
    }

    static T Read<T>(string text) => (T)Values.Read(text, typeof(T))!;

    static int ReadLayer(string text) =>
        int.TryParse(text, out int number) && number is >= 0 and < 32 ? number : throw new FormatException($"There is no layer \"{text}\".");

    /// Sets the size. A row or column otherwise takes the size of its contents or the room that is left, so it also becomes the preferred size there.
    static void Resize(Rectangle rectangle, Vector2 size, Axes given)
    {
        rectangle.SizeDelta = size;
        if (rectangle.Object.Get<Arranger>() is null) return;
        var sizing = rectangle.Object.GetOrAdd<Sizing>();
        if (given.HasFlag(Axes.Width)) sizing.PreferredWidth ??= size.X;
        if (given.HasFlag(Axes.Height)) sizing.PreferredHeight ??= size.Y;
    }

    /// Words such as "top", "left bottom" or "top stretch", or four numbers: the lower left and the upper right anchor.
    /// The pivot goes to the same side.
    static void Anchor(Rectangle rectangle, string text)
    {
        (float Min, float Max)? x = null, y = null;
        bool stretch = false;
        if (!char.IsLetter(text[0]))
        {
            var corners = Values.ReadVector(text, 4);
            (x, y) = ((corners.X, corners.Z), (corners.Y, corners.W));
        }
        else foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left": x = (0, 0); break;
                case "center": x = (0.5f, 0.5f); break;
                case "right": x = (1, 1); break;
                case "bottom": y = (0, 0); break;
                case "middle": y = (0.5f, 0.5f); break;
                case "top": y = (1, 1); break;
                case "stretch": stretch = true; break;
                default: throw new FormatException($"\"{word}\" is no anchor: write left, center, right, top, middle, bottom or stretch.");
            }
        var rest = stretch ? (0f, 1f) : (0.5f, 0.5f);
        var (across, upright) = (x ?? rest, y ?? rest);
        (rectangle.AnchorMin, rectangle.AnchorMax) = (new(across.Item1, upright.Item1), new(across.Item2, upright.Item2));
        rectangle.Pivot = (rectangle.AnchorMin + rectangle.AnchorMax) / 2;
        rectangle.SizeDelta = new(across.Item1 == across.Item2 ? rectangle.SizeDelta.X : 0, upright.Item1 == upright.Item2 ? rectangle.SizeDelta.Y : 0);
    }

    /// Distances from the sides that the rectangle is anchored to.
    static void Margin(Rectangle rectangle, Edges margin)
    {
        Inset(rectangle, 0, margin.Left, margin.Right);
        Inset(rectangle, 1, margin.Bottom, margin.Top);
    }

    static void Inset(Rectangle rectangle, int axis, float low, float high)
    {
        var (size, position, pivot) = (rectangle.SizeDelta, rectangle.AnchoredPosition, rectangle.Pivot[axis]);
        float min = rectangle.AnchorMin[axis], max = rectangle.AnchorMax[axis];
        if (min != max)
        {
            size[axis] = -low - high;
            position[axis] = low - pivot * (low + high);
        }
        else position[axis] = min == 0 ? low + pivot * size[axis] : min == 1 ? -high - (1 - pivot) * size[axis] : low - high;
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (size, position);
    }
}
