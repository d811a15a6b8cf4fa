namespace Hollyrest;

/// Step of a team's reward track: the next one shows its reward, all others are dots.
public class CoopRewardTrackStep : Layout<RewardTrackStep.Data>
{
    readonly SceneObject bigStepRoot = null!, smallStepRoot = null!;
    readonly RewardTrackStep bigStep = null!;
    readonly RewardTrackSmallStep smallStep = null!;

    public float BigStepWidth => bigStep.RewardRoot.Width;
    public float SmallStepWidth => smallStep.Rectangle.Width;

    public bool IsNext => Shown is not null && Shown.RewardIndex == Shown.RewardTrack.NextRewardIndex;

    public bool IsClaimable(int progress) => IsNext && progress >= Shown!.RewardTrack.GetRequired(Shown.RewardIndex);

    protected override void Take(RewardTrackStep.Data step)
    {
        bigStepRoot.ActiveSelf = IsNext;
        smallStepRoot.ActiveSelf = !IsNext;
        bigStep.SetData(step);
        smallStep.SetData(step);
    }

    public override void Clear()
    {
        base.Clear();
        bigStep.Clear();
    }
}
