namespace Hollyrest;

/// Animations of the voting screen: both gardens fade in, and after the vote their owners are shown for a moment. A tap skips that.
public class VoteScreenAnimation : Component
{
    const float SpinnerDelay = 0.4f, LayoutDelay = 0.05f, OwnerSeconds = 2, SkipDelay = 0.2f;
    const float EqualButtonDelay = 0.5f, EqualButtonFadeInSeconds = 1, EqualButtonFadeOutSeconds = 0.6f, VoteDelay = 0.8f;

    readonly List<VoteLayout> layouts = [];
    readonly LoadingAnimation petalSpinner = null!;
    readonly CanvasGroup equalButtonCanvasGroup = null!;
    readonly SceneObject skipButton = null!;

    Sequence? spinnerSequence, animateInSequence, waitSequence;

    public override void OnEnable()
    {
        petalSpinner.SetInvisibleStartingState();
        equalButtonCanvasGroup.Alpha = 0;
    }

    public override void OnDisable()
    {
        foreach (var sequence in (Sequence?[])[spinnerSequence, animateInSequence, waitSequence]) TweenUtils.SafeKill(sequence);
        petalSpinner.Stop();
        skipButton.ActiveSelf = false;
    }

    /// Shows the spinner after a short delay, so that it doesn't flash up when loading is quick.
    public void SignalLoading()
    {
        TweenUtils.SafeKill(spinnerSequence);
        spinnerSequence = petalSpinner.AnimateInAndStart().PrependWait(SpinnerDelay).With(this);
    }

    public void SignalLoaded()
    {
        TweenUtils.SafeKill(spinnerSequence);
        spinnerSequence = petalSpinner.AnimateOutAndStop().With(this);
    }

    /// `onComplete` is called once both gardens are fully visible.
    public void AnimateLayoutsIn(Action onComplete)
    {
        SignalLoaded();
        animateInSequence = new Sequence().With(this).Insert(EqualButtonDelay, equalButtonCanvasGroup.FadeTo(1, EqualButtonFadeInSeconds));
        for (int i = 0; i < layouts.Count; i++) animateInSequence.Insert(i * LayoutDelay, layouts[i].Animation.AnimateIn());
        animateInSequence.Insert(VoteDelay, onComplete);
    }

    public void DisplayUsersAndScoresAndWait(Action onComplete)
    {
        TweenUtils.SafeKill(animateInSequence);
        equalButtonCanvasGroup.FadeTo(0, EqualButtonFadeOutSeconds).With(this);
        foreach (var layout in layouts) layout.ShowUser();
        waitSequence = new Sequence().With(this).AppendWait(OwnerSeconds)
            .Insert(SkipDelay, () => skipButton.ActiveSelf = true)
            .Append(() => skipButton.ActiveSelf = false)
            .Append(onComplete);
    }

    public void Skip() => waitSequence?.Complete();

    public void AnimateLayoutsOut(Action onComplete)
    {
        var leaving = new Sequence().With(this);
        foreach (var layout in layouts) leaving.Insert(0, layout.Animation.AnimateOut());
        leaving.Append(onComplete);
    }
}
