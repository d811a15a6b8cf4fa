namespace Hollyrest;

/// Shows botanical facts about a plant, such as its size, its bloom time and its origin.
public class PlantGroup : Layout<ItemData>
{
    readonly ImageLoader? image;
    readonly Label? latinName, typicalSize, hardinessZones, nativeArea, sunExposure, bloomTime, description;

    protected override void Take(ItemData itemData)
    {
        var (details, plant) = (itemData.GetDetailsData(), itemData.GetPlantData());
        latinName?.Text = details?.LatinName ?? "";
        typicalSize?.Text = details is null ? "" : ItemUtils.GetTypicalSizeString(details);
        description?.Text = details is null ? "-" : ItemUtils.GetDescription(details);
        hardinessZones?.Text = ToPlantDataLabel(plant?.HardinessZone);
        nativeArea?.Text = ToPlantDataLabel(plant?.NativeArea);
        sunExposure?.Text = ToPlantDataLabel(plant?.SunExposure);
        bloomTime?.Text = ToPlantDataLabel(plant?.BloomTime);
        image?.SetData(AssetManager.GetPath(plant?.ImageId ?? 0));
    }

    /// Formats a list from the content, such as ["May","June"], as plain text.
    public static string ToPlantDataLabel(string? text) =>
        (text ?? "").Replace(",", ", ").Replace(",  ", ", ").Replace("[", "").Replace("]", "").Replace("\"", "");
}
