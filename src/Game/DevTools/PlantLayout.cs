using System.Numerics;

namespace Hollyrest.DevTools;

/// A plant in the list page: a row that is as high as its notes are long, or a cell without notes.
public class PlantLayout : Layout
{
    const float LineHeight = 27;

    readonly Icon icon = null!;
    readonly Label title = null!;
    readonly Label? notes;

    Plant? plant;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref plant);
    }

    public override void Refresh()
    {
        base.Refresh();
        (icon.Kind, icon.Color) = (plant?.Icon ?? "", plant?.Color ?? Color.Clear);
        title.Text = plant?.Name ?? "";
        if (notes is not null) notes.Text = plant?.Notes ?? "";
    }

    public override Vector2 GetSize(Vector2 container, object? data) =>
        GetSize() + new Vector2(0, data is Plant { Lines: > 1 and var lines } ? (lines - 1) * LineHeight : 0);
}

public record Plant(string Name, string Icon, Color Color, string Notes)
{
    public int Lines { get; } = Notes.Length == 0 ? 0 : Notes.Count(static letter => letter == '\n') + 1;
}
