namespace Hollyrest;

/// The stage that a plant has reached: its picture, its name, and what the next one costs.
public class NurtureStageGroup : Layout
{
    readonly ImageLoader? image;
    readonly Label? nameLabel, costLabel;

    NurtureData? plant;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref plant);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (plant is null) return;
        if (plant.CurrentStage is not { } stage)
        {
            Log.LogError($"stage not found with id {plant.StageId}");
            return;
        }
        image?.SetData(AssetManager.GetPath(stage.ImageId));
        nameLabel?.Text = GetNameLabel(plant, stage);
        if (plant.NextStage is not null) costLabel?.Text = TextFormat.ToCurrencyLabel(NurtureUtils.OverrideCosts(plant), " ");
        else Log.LogError($"next stage not found with id {plant.StageId}");
    }

    static string GetNameLabel(NurtureData plant, NurtureStageCMSData stage)
    {
        if (!GameConstants.Configs.Nurture.NurtureVersion3) return stage.Name;
        return SafeSet.Format(StringConstants.Nurture.CollectionDisplayName,
            "collectionName", plant.Collection?.Name ?? "", "itemName", plant.ItemData?.Name ?? "", "name", stage.Name) ?? "";
    }

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
    }
}
