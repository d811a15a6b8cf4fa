namespace Hollyrest;

/// Progress bar of a collection: the grown plants and, in a paler colour, those that are growing or have seed packs.
public class NurtureCollectionProgressBarv2 : Layout
{
    readonly Image backgroundProgressBar = null!, seedPackProgressBar = null!, collectionProgressBar = null!;
    readonly Label progressText = null!;

    NurtureCollectionData? collection;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnStartNurture, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnNurtureItemUnlocked, SetDirty, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (collection is null) return;
        collection.UpdateProgressDto();
        var color = Styles.Get<Color>(collection.IsGrowing ? "leaf" : "quiet");
        (backgroundProgressBar.Color, seedPackProgressBar.Color, collectionProgressBar.Color) = (color.WithAlpha(0.15f), color.WithAlpha(0.25f), color);
        seedPackProgressBar.FillAmount = Share(collection.Progress + NurtureUtils.GetNewGrowableCount(collection.Id), collection.MaxProgress);
        collectionProgressBar.FillAmount = Share(collection.Progress, collection.MaxProgress);
        progressText.Text = $"{collection.Progress}/{collection.MaxProgress}";
    }

    public static float Share(int progress, int max) => max == 0 ? 0 : Math.Clamp(progress / (float)max, 0, 1);

    public override void Clear()
    {
        base.Clear();
        progressText.Text = "";
    }
}
