namespace Hollyrest;

/// Tags on a collection that say whether it is complete and whether one of its plants is growing.
public class NurtureCollectionBannerLayout : Layout
{
    readonly SceneObject completedBanner = null!, growingBanner = null!;

    NurtureCollectionData? collection;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        completedBanner.ActiveSelf = collection is { IsCompleted: true };
        growingBanner.ActiveSelf = collection is { IsGrowing: true };
    }
}
