using System.Collections;

namespace Hollyrest;

/// Slides the token counter of the design view in and out, and counts tokens as they land. While the slot icons are hidden, the counter appears only for tokens
/// in flight.
public class SideCoopCounterAnimation : Component
{
    const double SlideSeconds = 0.5, StaySeconds = 0.5;

    readonly Rectangle iconTransform = null!;
    readonly List<Sequence> activeTokenSequences = [];

    /// Target of flying tokens, and their parent during the flight.
    public readonly Rectangle AnimInstanceContainer = null!;

    public readonly RemoteParticleEmitter CoopTokenParticleEmitter = null!;

    Tween? slideSequence;
    Sequence? tokenHitSequence;
    IconViewState iconViewState;
    bool hiddenState, isSubmitted;
    float still;

    SideCoopCounter Counter => field ??= Get<SideCoopCounter>()!;

    float HiddenPosX => Rectangle.Width;
    bool NoTokenSequencesPlaying => !activeTokenSequences.Exists(static one => one.IsPlaying);

    public override void OnCreate()
    {
        still = AnimInstanceContainer.AnchoredPosition.X;
        this.Listen(UIEvent.CoopTokenFlyUpStarted, flight =>
        {
            activeTokenSequences.Add((Sequence)flight!);
            Refresh();
        }, whileEnabled: true);
        this.Listen(UIEvent.CoopTokenDestinationHit, Hit, whileEnabled: true);
        this.Listen(DesignEvent.OnViewPressed, state =>
        {
            iconViewState = (IconViewState)state!;
            Refresh();
        }, whileEnabled: true);
        this.Listen(DesignEvent.OnDesignSubmitted, () =>
        {
            isSubmitted = true;
            AnimateToState(hidden: true);
        }, whileEnabled: true);
    }

    /// Resets the counter without animation, for a garden that was just entered.
    public void SetHidden(bool hidden)
    {
        TweenUtils.SafeKill(slideSequence);
        (hiddenState, isSubmitted, iconViewState) = (hidden, false, IconViewState.ShowUnfilled);
        activeTokenSequences.Clear();
        Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { X = hidden ? HiddenPosX : 0 };
    }

    public void Refresh()
    {
        if (!isSubmitted) AnimateToState(iconViewState == IconViewState.ShowNone && NoTokenSequencesPlaying);
    }

    void AnimateToState(bool hidden)
    {
        if (hidden == hiddenState) return;
        hiddenState = hidden;
        TweenUtils.SafeKill(slideSequence);
        slideSequence = Rectangle.SlideToX(hidden ? HiddenPosX : 0, SlideSeconds);
    }

    public override void OnUpdate()
    {
        AnimInstanceContainer.AnchoredPosition = AnimInstanceContainer.AnchoredPosition with { X = still - Rectangle.AnchoredPosition.X };
        if (activeTokenSequences.Count == 0 || !NoTokenSequencesPlaying) return;
        activeTokenSequences.Clear();
        Run(SyncAfterFlights());
    }

    /// Synchronises the count after the last flight, because interrupted flights never report a hit.
    IEnumerator SyncAfterFlights()
    {
        yield return Wait.Seconds(StaySeconds);
        if (activeTokenSequences.Count > 0) yield break;
        Counter.SyncDisplayCount();
        Refresh();
    }

    void Hit()
    {
        Counter.IncreaseDisplayCountByOne();
        TweenUtils.SafeKill(tokenHitSequence);
        tokenHitSequence = new Sequence().With(this).Append(iconTransform.ScaleTo(1.3f, 0.2)).Append(iconTransform.ScaleTo(1, 0.4));
    }
}
