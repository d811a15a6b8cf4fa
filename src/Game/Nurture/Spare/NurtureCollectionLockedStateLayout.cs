namespace Hollyrest;

/// Shows the progress of a collection, or what unlocks it.
public class NurtureCollectionLockedStateLayout : Layout
{
    const float LockedAlpha = 0.5f;

    readonly SceneObject locked = null!, open = null!;
    readonly Label lockedText = null!;
    readonly NurtureCollectionProgressBar progressBar = null!;

    NurtureCollectionData? collection;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref collection)) progressBar.SetData(collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (collection is null) return;
        (locked.ActiveSelf, open.ActiveSelf) = (!collection.Unlocked, collection.Unlocked);
        lockedText.Text = string.Format(StringConstants.Nurture.ReachPlants, collection.CMSData?.TargetProgress, collection.TargetCollectionName);
        Get<CanvasGroup>()!.Alpha = collection.Unlocked ? 1 : LockedAlpha;
        progressBar.Refresh();
    }
}
