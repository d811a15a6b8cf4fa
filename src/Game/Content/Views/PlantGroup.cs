namespace Hollyrest;

/// What gardeners know about a plant: its size, its seasons, where it grows.
public class PlantGroup : Layout
{
    readonly ImageLoader? image;
    readonly Label? latinName, typicalSize, hardinessZones, nativeArea, sunExposure, bloomTime, description;

    ItemData? itemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref itemData)) return;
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

    /// Content keeps lists as ["May","June"].
    public static string ToPlantDataLabel(string? text) =>
        (text ?? "").Replace(",", ", ").Replace(",  ", ", ").Replace("[", "").Replace("]", "").Replace("\"", "");
}
