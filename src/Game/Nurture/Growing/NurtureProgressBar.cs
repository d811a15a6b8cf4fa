namespace Hollyrest;

/// How far a plant has come, in parts of one stage each.
public class NurtureProgressBar : Layout
{
    readonly Segments progressBar = null!;

    NurtureData? plant;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref plant);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (plant?.CMSData is not { StageIds.Count: var stages }) return;
        progressBar.Count = stages;
        progressBar.Amount = Math.Clamp(plant.StageIndex + 1, 0, stages);
    }
}
