namespace Hollyrest;

/// A level on the team's way: the next one shows what it brings, all others are dots.
public class CoopRewardTrackStep : Layout
{
    readonly SceneObject bigStepRoot = null!, smallStepRoot = null!;
    readonly RewardTrackStep bigStep = null!;
    readonly RewardTrackSmallStep smallStep = null!;

    RewardTrackStep.Data? step;

    public float BigStepWidth => bigStep.RewardRoot.Width;
    public float SmallStepWidth => smallStep.Rectangle.Width;

    bool IsNext => step is not null && step.RewardIndex == step.RewardTrack.NextRewardIndex;

    public bool IsClaimable(int progress) => IsNext && progress >= step!.RewardTrack.GetRequired(step.RewardIndex);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref step)) return;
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
