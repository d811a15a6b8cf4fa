using SkiaSharp;

namespace Hollyrest;

/// Labels and lights around an unboxed seed pack: its plant, rarity and collection, with a glow in their colours.
public class NurtureSeedPack3dGroup : Layout
{
    readonly Label? rarityNameText, plantNameText, collectionText;
    readonly Icon? raritySign;
    readonly CanvasGroup? backgroundShineCanvasGroup;
    readonly Graphic? backgroundCollectionShine, backgroundRarityShine;
    readonly Particles? burstParticles;
    readonly Box? sky;

    int nurtureId;

    /// Takes the plant's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        SafeSet.CheckType(data, out nurtureId);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is not { CMSData: { } row } plant) return;
        var look = RarityLook.Of(plant);
        rarityNameText?.Text = plant.Rarity?.Name ?? "";
        rarityNameText?.Color = plant.GetRarityColor();
        raritySign?.Kind = look.Icon;
        raritySign?.Color = plant.GetRarityColor();
        plantNameText?.Text = plant.ItemData?.Name ?? plant.Name;
        collectionText?.Text = SafeSet.Format(StringConstants.Nurture.CollectionSimpleDisplayName, "collectionName", plant.Collection?.Name ?? "") ?? "";
        sky?.Gradient = look.Sky;
        backgroundShineCanvasGroup.SetAlpha(row.RarityId % 1000 * 0.125f + 0.5f);
        SetColors(plant);
    }

    void SetColors(NurtureData plant)
    {
        const float Shine = 0.35f;
        var collection = Color.TryParse(plant.Collection?.Color, out var found) ? found : Color.White;
        backgroundCollectionShine.SetColor(collection.WithAlpha(Shine));
        var rarity = Color.TryParse(plant.Rarity?.Color, out var own) ? own : Color.White;
        backgroundRarityShine.SetColor(rarity.WithAlpha(Shine));
        ((SKColor)collection).ToHsv(out float hue, out _, out float value);
        var burst = SKColor.FromHsv(hue, 50, value);
        burstParticles?.Colors = [new(burst.Red / 255f, burst.Green / 255f, burst.Blue / 255f)];
    }
}
