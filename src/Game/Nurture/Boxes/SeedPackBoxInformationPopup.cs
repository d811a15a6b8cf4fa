using static Hollyrest.StringConstants;

namespace Hollyrest;

/// What a box of seed packs holds, and what is certain to be in it.
public class SeedPackBoxInformationPopup : Panel
{
    readonly Label title = null!, bodyText = null!;
    readonly NurtureCardCountBadge seedPackBoxBadge = null!;
    readonly ImageLoader image = null!;
    readonly Button showProbabilityPopupButton = null!;

    SeedPackBoxCMSData? box;

    /// Takes the box's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out int id)) return;
        box = GlobalData.GameData?.SeedPackBoxes[id];
        if (box is null) return;
        seedPackBoxBadge.SetData(new NurtureCardCountBadge.Data { Count = box.SeedPackQty });
        // Prefetch for the popup with the probabilities, which opens from here.
        _ = Engine.Get<NurtureSeedPackBoxManager>()?.GetRarityProbabilities(id);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (box is null) return;
        showProbabilityPopupButton.SetActive(box.GuaranteedCount != box.SeedPackQty);
        title.Text = $"{box.DisplayName}\n{Nurture.Information}";
        bodyText.Text = GetBodyText(box);
        image.SetData(AssetManager.GetPath(box.BoxImageId));
    }

    public void OnChancesPressed() => CanvasManager.Instance?.OpenPopup<SeedPackBoxProbabilityPopup>(box?.Id ?? 0);

    public static string GetBodyText(SeedPackBoxCMSData box)
    {
        var content = GlobalData.GameData;
        string rarity = content?.NurtureRarities[box.GuaranteedRarityId]?.Name ?? "";
        string suffix = box.CollectionId != 0 && content?.NurtureCollections[box.CollectionId] is { } collection
            ? string.Format(Nurture.CollectionBoxSuffix, collection.Name)
            : ".";
        if (box.GuaranteedCount == box.SeedPackQty)
        {
            string all = box.GuaranteedCount < 2 ? Nurture.CollectionBoxGuaranteeSeedPackOnly : Nurture.CollectionBoxGuaranteeSeedPackOnlyMulti;
            return string.Format(all + suffix, box.GuaranteedCount, rarity);
        }
        string packs = box.SeedPackQty < 2 ? Nurture.CollectionBoxSeedPackCountSingle : Nurture.CollectionBoxSeedPackCountMulti;
        string count = string.Format(packs + suffix, box.SeedPackQty);
        string promise = NurtureUtils.HasGuaranteedNewPlant(box) ? Nurture.CollectionBoxGuaranteeSeedPackNew
            : box.GuaranteedCount > 0 ? string.Format(Nurture.CollectionBoxGuaranteeSeedPackMulti, box.GuaranteedCount, rarity)
            : "";
        return promise.Length > 0 ? $"{count}\n{promise}" : count;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
