namespace Hollyrest;

/// A plant in the list page: a row that is as high as its notes are long, or a cell without notes.
public class PlantLayout : AutoHeightRow<Plant>
{
    readonly Icon icon = null!;
    readonly Label title = null!;
    readonly Label? notes;

    protected override void Write(Plant plant)
    {
        (icon.Kind, icon.Color) = (plant.Icon, plant.Color);
        title.Text = plant.Name;
        notes?.Text = plant.Notes;
        notes?.SetActive(plant.Notes.Length > 0);
    }
}

public record Plant(string Name, string Icon, Color Color, string Notes);
