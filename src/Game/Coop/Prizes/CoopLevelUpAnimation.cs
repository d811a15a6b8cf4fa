using System.Numerics;

namespace Hollyrest;

/// Opening animation of the level-up popup: the team's goal grows to its next size, then the level, its reward and the button appear.
public class CoopLevelUpAnimation : CoopPrizeAnimation
{
    const double SwellSeconds = 0.6, ChangeDelay = 1, ShrinkDelay = 1.65, ShrinkSeconds = 0.8,
        LevelDelay = 2.25, RewardDelay = 2.35, ContinueDelay = 2.45, GrantDelay = 2.55, ShineDelay = 2.75;
    const float SwollenScale = 1.6f, MaxScale = 2, TrembleDistance = 7;

    readonly CanvasGroup backgroundCanvasGroup = null!, titleCanvasGroup = null!,
        levelCanvasGroup = null!, rewardCanvasGroup = null!, continueButtonCanvasGroup = null!;
    readonly CoopLevelUpImageLayout previousBouquet = null!, currentBouquet = null!;
    readonly Rectangle bouquetsRoot = null!;
    readonly SceneObject popupBackgroundParticles = null!;
    readonly CoopRewardItemLayout rewardItemLayout = null!;
    readonly RepeatingLightSheenAnimation repeatingLightSheenAnimation = null!;

    int targetLevel;

    public void Initialize(int targetLevel)
    {
        this.targetLevel = targetLevel;
        bool isPlayed = targetLevel > 0;
        foreach (var part in (CanvasGroup[])[backgroundCanvasGroup, titleCanvasGroup, levelCanvasGroup, rewardCanvasGroup, continueButtonCanvasGroup])
            part.Alpha = isPlayed ? 0 : 1;
        (previousBouquet.CanvasGroup.Alpha, currentBouquet.CanvasGroup.Alpha) = (1, 0);
        popupBackgroundParticles.ActiveSelf = false;
        bouquetsRoot.Object.LocalScale = Vector3.One;
    }

    public override Sequence GetOpenTween()
    {
        if (targetLevel < 1) return new();
        var home = bouquetsRoot.AnchoredPosition;
        // In landscape the picture is large already, so its zoom is limited to the height of the popup.
        float largest = MathF.Min(MaxScale, Rectangle.WorldArea.Height / bouquetsRoot.WorldArea.Height), swollen = largest * SwollenScale / MaxScale;
        return AddPrizeEffects(new Sequence()
            .Insert(0, backgroundCanvasGroup.FadeTo(1, 1))
            .Insert(0, titleCanvasGroup.FadeTo(1, AppearSeconds))
            .Insert(0.2, bouquetsRoot.ScaleTo(swollen, SwellSeconds).Ease(Ease.OutQuad))
            .Insert(0.2, Tweens.Run(1f, 0f, SwellSeconds, Tremble).Ease(Ease.Linear))
            .Insert(0.2 + SwellSeconds, bouquetsRoot.ScaleTo(largest, SwellSeconds).Ease(Ease.OutBack))
            .Insert(ChangeDelay, Change)
            .Insert(ShrinkDelay, bouquetsRoot.ScaleTo(1, ShrinkSeconds).Ease(Ease.InOutCubic))
            .Insert(LevelDelay, SlideIn(levelCanvasGroup))
            .Insert(RewardDelay, Pop(rewardCanvasGroup))
            .Insert(ContinueDelay, Pop(continueButtonCanvasGroup))
            .Insert(GrantDelay, AnimateRewards)
            .Insert(ShineDelay, repeatingLightSheenAnimation.PlayOnceSequence()), "CoopLevelUpPopupContent", LevelDelay);

        void Tremble(float left) =>
            bouquetsRoot.AnchoredPosition = home + left * TrembleDistance * new Vector2(MathF.Sin(left * 90), MathF.Cos(left * 70));
    }

    void Change()
    {
        (previousBouquet.CanvasGroup.Alpha, currentBouquet.CanvasGroup.Alpha) = (0, 1);
        popupBackgroundParticles.ActiveSelf = true;
        currentBouquet.RewardParticles.Play();
    }

    public void AnimateRewards() => _ = rewardItemLayout.AnimateReward();
}
