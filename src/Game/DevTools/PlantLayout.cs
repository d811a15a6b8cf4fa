using System.Numerics;

namespace Hollyrest;

/// A plant in the list page: a row that is as high as its notes are long, or a cell without notes.
public class PlantLayout : Layout
{
    readonly Icon icon = null!;
    readonly Label title = null!;
    readonly Label? notes;

    /// Title and notes, below each other.
    readonly Column? texts;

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
        ShowNotes(plant);
    }

    void ShowNotes(Plant? plant)
    {
        if (notes is null) return;
        notes.Text = plant?.Notes ?? "";
        notes.SetActive(notes.Text.Length > 0);
    }

    /// Asked of the template, whose texts measure themselves.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (texts is null || data is not Plant plant) return GetSize();
        ShowNotes(plant);
        var margins = -texts.Rectangle.SizeDelta;
        return GetSize() with { Y = MathF.Max(GetSize().Y, texts.HeightFor(container.X - margins.X) + margins.Y) };
    }
}

public record Plant(string Name, string Icon, Color Color, string Notes);
