namespace Hollyrest;

/// Row with the probability of a rarity.
public class SeedPackBoxProbabilityLayout : Layout
{
    public new sealed record Data(double Probability, NurtureRarityCMSData Rarity);

    readonly Label title = null!, probability = null!;
    readonly Icon sign = null!;

    readonly Box bar = null!;

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        (title.Text, sign.Kind) = (data.Rarity.Name, RarityLook.Of(data.Rarity.Id).Icon);
        title.Color = sign.Color = RarityLook.Of(data.Rarity.Id).Ink;
        bar.Gradient = RarityLook.Of(data.Rarity.Id).Paper;
        bar.FillAmount = (float)(data.Probability / 100);
        probability.Text = string.Format(TextFormat.GetCurrentCulture(), Loc.Get("SeedPackBox_Probability"), data.Probability);
    }
}
