namespace Hollyrest;

/// Purchase animation of BundleInfoPopup: the popup shrinks and bounces back with a burst of particles, and coins and diamonds fly to the currency button.
public class BundleInfoPopupAnimation : Component
{
    const float ShrinkSeconds = 0.8f, PopSeconds = 1, CountDelay = 0.4f, FlyDelay = 1.2f, OpenDelay = 0.5f, FadeOutSeconds = 0.2f, FadeInSeconds = 0.5f;

    readonly SceneObject popupRT = null!;
    readonly Particles burstParticles = null!;

    readonly CanvasGroup headerCanvasGroup = null!, footerCanvasGroup = null!;

    Sequence? mainSequence;

    BundleInfoPopup Popup => Object.Above<BundleInfoPopup>()!;

    public bool IsAnimating => mainSequence is { IsPlaying: true };

    public override void OnDestroy() => TweenUtils.SafeKill(mainSequence);

    /// For a popup that opens after the purchase.
    public Sequence AnimateRewardsOnOpen() => Start(Shrink().Append(Pop()).PrependWait(OpenDelay));

    /// For a purchase in the open popup.
    public Sequence AnimateToRewardState()
    {
        EventManager.Invoke(AudioEvent.OnBundlePurchase);
        return Start(Fade(0, FadeOutSeconds).Append(() => Popup.SetPopupState(BundleInfoPopup.PopupState.GrantRewards, animate: true)).Append(Shrink()).Append(Pop().Insert(0, Fade(1, FadeInSeconds))));
    }

    Sequence Start(Sequence sequence)
    {
        TweenUtils.SafeKill(mainSequence);
        return mainSequence = sequence;
    }

    Sequence Fade(float alpha, float seconds) =>
        new Sequence().Insert(0, headerCanvasGroup.FadeTo(alpha, seconds)).Insert(0, footerCanvasGroup.FadeTo(alpha, seconds));

    Sequence Shrink() => new Sequence()
        .Insert(0, popupRT.ScaleTo(0.9f, ShrinkSeconds).Ease(Ease.InOutQuad))
        .Insert(0, () => EventManager.Invoke(UIEvent.ShrinkItemInfoButton, 0));

    Sequence Pop() => new Sequence()
        .Insert(0, popupRT.ScaleTo(1, PopSeconds).Ease(Ease.OutBack))
        .Insert(0, Burst)
        .Insert(0, static () => EventManager.Invoke(UIEvent.PopItemInfoButton))
        .Insert(CountDelay, () => EventManager.Invoke(UIEvent.AnimateBundleInfoPopupReward, Popup.BundleData))
        .Insert(FlyDelay, () => FlyUpAnimationUtils.PlayFlyUpAnimation(this, Popup.Rewards));

    void Burst()
    {
        burstParticles.Rectangle.Size = Popup.Rectangle.Size;
        burstParticles.Play();
    }

    /// Stops the animation. Currencies that are still waiting to fly do so at once.
    public void Clear()
    {
        if (!IsAnimating) return;
        TweenUtils.SafeKill(mainSequence);
        (popupRT.LocalScale, headerCanvasGroup.Alpha, footerCanvasGroup.Alpha) = (System.Numerics.Vector3.One, 1, 1);
        EffectsLayerController.Controller?.PlayCurrencyAnimation(sourcePosition: null);
    }
}
