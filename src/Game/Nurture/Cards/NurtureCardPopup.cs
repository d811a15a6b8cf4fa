using System.Numerics;

namespace Hollyrest;

/// Base of the popups that show a grown plant as a card: the plant in 3D, its names, its rarity, and the garden item that it has become.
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

    /// Space above and below the plant in a landscape window, where it would otherwise cover its name.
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
        // Refresh also runs when the window is resized, which must not restart the plant's entrance.
        if (View.Data != plant) View.SetData(plant);
    }

    public override void Clear()
    {
        base.Clear();
        View.Clear();
        itemInfoButton.Clear();
    }
}
