using System.Numerics;

namespace Hollyrest;

/// A grown plant like a card of an album: the plant itself, its names, its rarity, and the thing for gardens that it has become.
public abstract class NurtureCardPopup : Panel
{
    public new class Data
    {
        public NurtureCollectionData? CollectionData { get; init; }
        public required NurtureData NurtureData { get; init; }
    }

    readonly Label cardInfo = null!, scientificName = null!, rarity = null!;
    readonly Icon raritySign = null!;
    readonly Box sky = null!;
    readonly ItemInfoButton itemInfoButton = null!;
    readonly List<RepeatingLightSheenAnimation> repeatingLightSheenAnimations = [];

    /// What a plant leaves free above and below it in a wide window, where it could be so high that it stands on its name.
    readonly Vector2 wideMargins;

    float margin;
    Data? data;

    public readonly NurtureCard3dView View = null!;

    public Data? PopupData => data;

    protected ItemInfoButton ItemInfoButton => itemInfoButton;

    Rectangle Place => View.Rectangle.Object.Parent!.Rectangle!;

    protected abstract void OnPinLoaded();

    public override void OnCreate() => margin = Place.OffsetMin.Y;

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        AnalyticsUtils.SetUIAnalyticsInteractionID(Object, this.data.NurtureData.ItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isWide = Rectangle.Width > Rectangle.Height;
        (Place.OffsetMax, Place.OffsetMin) = (new(0, isWide ? -wideMargins.X : 0), new(0, isWide ? wideMargins.Y : margin));
        View.SetPlace(Place, Rectangle);
        if (data?.NurtureData is not { } plant) return;
        var look = RarityLook.Of(plant);
        var details = GlobalData.GameData?.ItemDetails[plant.ItemId];
        cardInfo.Text = plant.ItemData?.Name ?? plant.Name;
        scientificName.Text = string.IsNullOrEmpty(details?.Cultivar) ? details?.LatinName ?? "" : details.Cultivar;
        (rarity.Text, rarity.Color) = (plant.Rarity?.Name ?? "", plant.GetRarityColor());
        (raritySign.Kind, raritySign.Color) = (look.Icon, plant.GetRarityColor());
        sky.Gradient = look.Sky;
        foreach (var sheen in repeatingLightSheenAnimations) sheen.SetActive(plant.CMSData?.RarityId != RarityLook.Common);
        itemInfoButton.SetData(plant.ItemData);
        View.OnLoaded = OnPinLoaded;
        // A window that changes its size is no reason to see it come again.
        if (View.Data != plant) View.SetData(plant);
    }

    public override void Clear()
    {
        base.Clear();
        View.Clear();
        itemInfoButton.Clear();
    }
}
