namespace Hollyrest;

/// The plants of a collection, a part each: those that are grown are filled.
public class NurtureCollectionProgressBar : Layout
{
    readonly Row container = null!;
    readonly NurtureCollectionProgressBarSegment segment = null!;
    readonly List<NurtureCollectionProgressBarSegment> segments = [];

    NurtureCollectionData? collection;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        Forget();
        if (collection is null) return;
        collection.UpdateProgressDto();
        for (int i = 0; i < collection.MaxProgress; i++)
        {
            var one = CreateUtils.AddChild(container, segment);
            bool isFront = i == 0, isEnd = i == collection.MaxProgress - 1;
            one.SetData(new NurtureCollectionProgressBarSegment.Data(isFront, isEnd, IsFilled: i < collection.Progress));
            segments.Add(one);
        }
    }

    public override void Clear()
    {
        base.Clear();
        Forget();
    }

    void Forget()
    {
        foreach (var one in segments) one.Object.DestroyNow();
        segments.Clear();
    }
}
