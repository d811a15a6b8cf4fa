namespace Hollyrest;

/// The stages of a plant, a part each. The one that is being grown fills before the player's eyes.
public class NurturePopupProgressBar : Layout
{
    readonly NurturePopupProgressBarUnit unit = null!;
    readonly Row progressBarTransform = null!;
    readonly List<NurturePopupProgressBarUnit> progressBarUnits = [];

    NurtureProgressPopup.NurturePopupData? shown;

    int Reached => shown?.NurtureData is { } plant ? plant.StageIndex + (shown.GrowthAnimationPending ? 0 : 1) : 0;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref shown);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (shown?.NurtureData?.CMSData is not { } row) return;
        SetProgressBars(row.StageIds.Count);
        SetFill(Reached);
    }

    /// Creates the units only once: Refresh also runs for the plant's next stage, and when the window is resized.
    void SetProgressBars(int count)
    {
        if (progressBarUnits.Count > 0) return;
        for (int i = 0; i < count; i++)
        {
            var one = CreateUtils.AddChild(progressBarTransform, unit);
            one.RoundEnds(isFirst: i == 0, isLast: i == count - 1);
            progressBarUnits.Add(one);
        }
    }

    public void SetFill(int fillCount)
    {
        for (int i = 0; i < progressBarUnits.Count; i++) progressBarUnits[i].SetFill(i < fillCount);
    }

    public Sequence? AnimationSequence()
    {
        progressBarUnits.ForEach(static one => one.KillSequence());
        SetFill(Reached);
        return progressBarUnits.ElementAtOrDefault(shown?.NurtureData?.StageIndex ?? 0)?.FillAnimationSequence();
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var one in progressBarUnits) one.Object.DestroyNow();
        progressBarUnits.Clear();
    }
}
