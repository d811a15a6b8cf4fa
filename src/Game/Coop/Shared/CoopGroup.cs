namespace Hollyrest;

/// Images of an event: background, banner, goals and logo. A template binds only those that it needs.
public class CoopGroup : Layout
{
    readonly ImageLoader? topImage, logo, logoMask, bgImage, singleGoalImage;
    readonly List<ImageLoader> goalImages = [];
    readonly List<Box> gradientBackgrounds = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if ((data as CoopData)?.CMSData is not { } row) return;
        topImage?.SetData(AssetManager.GetPath(row.BannerImage));
        logo?.SetData(AssetManager.GetPath(row.Logo));
        logoMask?.SetData(AssetManager.GetPath(row.LogoMask));
        bgImage?.SetData(AssetManager.GetPath(row.PopupBackground));
        ShowGoals(row);
        foreach (var ground in gradientBackgrounds) ground.SetActive(row.Logo > 0);
        if (row.LogoColors is [var outline, var bar]) foreach (var ground in gradientBackgrounds) ground.Gradient = new([outline, bar]);
    }

    /// Shows the goals at a late level, but not the last one. The third goal is one level ahead of the others.
    void ShowGoals(CoopCMSData row)
    {
        bool isSingle = singleGoalImage is not null && row.GoalImage > 0;
        singleGoalImage.SetActive(isSingle);
        if (isSingle) singleGoalImage!.SetData(AssetManager.GetPath(row.GoalImage));
        for (int i = 0; i < goalImages.Count; i++)
        {
            goalImages[i].SetActive(!isSingle);
            if (!isSingle && row.GoalImages.ElementAtOrDefault(i) is { Count: > 2 } levels)
                goalImages[i].SetData(AssetManager.GetPath(levels[levels.Count - (i == 2 ? 2 : 3)]));
        }
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var image in (ImageLoader?[])[topImage, logo, logoMask, bgImage, singleGoalImage, .. goalImages]) image?.Clear();
    }
}
