namespace Hollyrest;

/// A step that is only a dot: reached or not.
public class RewardTrackSmallStep : Layout<RewardTrackStep.Data>
{
    readonly Box centerImage = null!;

    protected override void Take(RewardTrackStep.Data data)
    {
        centerImage.Color = (data.State == RewardTrackStep.ProgressState.None ? data.Track.StandardColors : data.Track.RewardColors).Light;
    }
}
