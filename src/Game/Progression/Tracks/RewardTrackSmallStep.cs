namespace Hollyrest;

/// A step that is only a dot: reached or not.
public class RewardTrackSmallStep : Layout
{
    readonly Box centerImage = null!;

    RewardTrackStep.Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) centerImage.Color = (this.data.State == RewardTrackStep.ProgressState.None ? this.data.Track.StandardColors : this.data.Track.RewardColors).Light;
    }
}
