namespace Hollyrest;

/// A seed pack with the plant's name, its rarity, where it comes from, and how many the player has.
public class NurtureSeedPackGroup : Layout
{
    readonly Label nameText = null!, rarityText = null!;
    readonly Label? regionText, seedPackText;
    readonly SeedPackImageLayout seedPackImageLayout = null!;

    NurtureData? plant;

    public string SeedPacketTextPrefix { get; set; } = "";

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref plant)) return;
        plant = Engine.Get<NurtureManager>()?.GetNurtureData(plant.Id) ?? plant;
        seedPackImageLayout.SetData(plant);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (plant is null) return;
        nameText.Text = plant.ItemData?.Name ?? plant.Name;
        (rarityText.Text, rarityText.Color) = (plant.Rarity?.Name ?? "", plant.GetRarityColor());
        seedPackText?.Text = $"{SeedPacketTextPrefix}{plant.GetSeedPackCount()}";
        regionText?.Text = string.Format(StringConstants.Nurture.Region, plant.Collection?.Name);
    }

    public override void Clear()
    {
        base.Clear();
        seedPackImageLayout.Clear();
    }
}
