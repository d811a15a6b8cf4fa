namespace Hollyrest;

/// Tells of the boosts that a plant was started with, one after the other.
public class NurturePopupBoostAnims : Component
{
    const double SproutSeconds = 5;

    readonly UseSproutBoostAnim? sproutBoostAnim;
    readonly UseUniqueBoostAnim? useUniqueBoostAnim;

    Sequence? sequence;

    public void Play(NurtureProgressPopupAnimationData data)
    {
        if (data.NurtureData is not { ProgressData: { } progress } plant) return;
        bool useSprout = plant.IsSproutSage && progress.SproutBoostEnabled;
        TweenUtils.SafeKill(sequence);
        sequence = new();
        if (useSprout) sequence.Append(() =>
        {
            sproutBoostAnim.SetActive(true);
            sproutBoostAnim?.Play(true);
        }).AppendWait(SproutSeconds);
        if (progress.GuaranteeNewBoostEnabled) sequence.Append(() =>
        {
            useUniqueBoostAnim.SetActive(true);
            useUniqueBoostAnim?.Play(useSprout ? plant.IsSproutSage : plant.StageIndex == 0);
        });
    }

    /// Hides the animations, since the next plant may have no boosts.
    public override void OnDisable()
    {
        TweenUtils.SafeKill(sequence);
        sproutBoostAnim.SetActive(false);
        useUniqueBoostAnim.SetActive(false);
    }
}
