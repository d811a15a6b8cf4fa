using System.Numerics;

namespace Hollyrest;

/// Arranges the button of a video or the offer wall. The first video of the day has its own layout, with a bonus.
public class StoreAdsGroup : Layout<StoreItemData>
{
    readonly SceneObject? tagRoot, diamondBonusRoot, regularLabelsRoot, firstTimeLabelsRoot;
    readonly Label? tagLabel;
    readonly Rectangle? image;
    readonly List<FirstTimeStoreGroup> firstTimeGroups = [];

    public float ImageVerticalRegularPosition { get; set; } = 30;
    public float ImageVerticalFirstPosition { get; set; }
    public Vector2 ImageRegularSize { get; set; } = new(145, 145);
    public Vector2 ImageFirstSize { get; set; } = new(145, 145);

    protected override void Take(StoreItemData item) => firstTimeGroups.ForEach(group => group.SetData(item));

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } item) return;
        bool isFirst = item.Id == StoreUtils.Video && item.VideoData?.IsFirstWatch == true;
        Show(isFirst, isFirst ? ImageVerticalRegularPosition : ImageVerticalFirstPosition, ImageFirstSize);
        if (isFirst) tagLabel?.Text = StringConstants.Ads.FirstTagLabel;
        firstTimeGroups.ForEach(static group => group.Refresh());
    }

    public void ShowRegularLayout() => Show(isFirst: false, ImageVerticalRegularPosition, ImageRegularSize);

    void Show(bool isFirst, float height, Vector2 size)
    {
        foreach (var root in new[] { tagRoot, diamondBonusRoot, firstTimeLabelsRoot }) root.SafeSetActive(isFirst);
        regularLabelsRoot.SafeSetActive(!isFirst);
        if (image is not null) (image.AnchoredPosition, image.Size) = (new(0, height), size);
    }
}
