using System.Numerics;

namespace Hollyrest;

/// Celebrates each rule that a garden has come to meet. When it has all it needs, the badge grows into the button that finishes it.
public class DesignProgressIndicatorAnimation : Component
{
    const string FinishButton = "FinishButtonSelectionPanel";
    const float BulgeScale = 1.1f, PinchScale = 0.8f, ButtonLeadSeconds = 0.3f;

    readonly Box indicatorGradient = null!;
    readonly Rectangle indicatorRectTransform = null!, indicatorCheckmark = null!;
    readonly Label instructionsLabel = null!;
    readonly CanvasGroup instructionsLabelCanvasGroup = null!;
    readonly Particles particlePop = null!;

    /// Shadow of the badge, shown only during the celebration.
    readonly SceneObject imageShadow = null!;

    /// Size and position of the badge at rest, restored by Clear.
    Vector2 badgeSize, badgePlace;

    (string Text, bool RequirementsMet, bool AllSpawnersFilled) state = ("", false, false);
    Sequence? mainSequence;

    // Scale, easing and durations (in seconds) of the animations.
    public float GrowthScale { get; set; } = 1.15f;
    public float GrowDuration { get; set; } = 0.4f;
    public float ShrinkDuration { get; set; } = 0.3f;
    public Ease GrowCurve { get; set; } = Ease.OutBack;
    public Ease ShrinkCurve { get; set; } = Ease.InOutQuad;
    public Ease ExpandCurve { get; set; } = Ease.InOutQuad;

    static Color Met => GameConstants.Colors.EnabledGreen;
    static Color Unmet => GameConstants.Colors.SaleBundleRed;
    static Color TextColor => GameConstants.Colors.TextDefaultDarkBlue;

    static FinishButtonAnimation? Button => CanvasManager.Instance?.FindUITarget(FinishButton)?.Object.Get<FinishButtonAnimation>();

    public override void OnCreate() => (badgeSize, badgePlace) = (indicatorRectTransform.SizeDelta, indicatorRectTransform.AnchoredPosition);

    public override void OnDisable()
    {
        Clear();
        state = ("", false, false);
    }

    /// Animates progress since the last state. A step back, and the first state after a reset, are shown without animation.
    public void SetState(string newText, bool increased, bool requirementsMet, bool allSpawnersFilled)
    {
        var before = state;
        state = (newText, requirementsMet, allSpawnersFilled);
        bool isFirst = before == ("", false, false), isComplete = requirementsMet && allSpawnersFilled && !(before.RequirementsMet && before.AllSpawnersFilled);
        bool isNewText = increased && newText != before.Text, isNewlyMet = increased && requirementsMet != before.RequirementsMet;
        if (isComplete && !isFirst) Button?.Prepare();
        if (!isFirst && (isNewText || isNewlyMet || isComplete)) Animate(isNewText, isNewlyMet, isComplete);
        else if (state != before) Set();
    }

    public void Set()
    {
        Clear();
        instructionsLabel.Text = state.Text;
        indicatorCheckmark.Object.LocalScale = new(state.RequirementsMet ? 1 : 0);
        indicatorGradient.Color = state.RequirementsMet ? Met : Unmet;
        instructionsLabel.Color = state.RequirementsMet ? Met : TextColor;
    }

    public void Clear()
    {
        TweenUtils.SafeKill(mainSequence);
        Object.LocalScale = instructionsLabel.Object.LocalScale = indicatorRectTransform.Object.LocalScale = Vector3.One;
        (instructionsLabel.Color, instructionsLabelCanvasGroup.Alpha) = (TextColor, 1);
        (indicatorRectTransform.SizeDelta, indicatorRectTransform.AnchoredPosition) = (badgeSize, badgePlace);
        indicatorCheckmark.Object.LocalScale = Vector3.Zero;
        imageShadow.ActiveSelf = false;
        particlePop.Stop();
    }

    public void Animate(bool text, bool checkmark, bool toFinishButton)
    {
        TweenUtils.SafeKill(mainSequence);
        mainSequence = new Sequence().With(this);
        if (text) mainSequence.Insert(0, PopLabel());
        if (checkmark) mainSequence.Insert(0, Celebrate());
        if (toFinishButton) mainSequence.Insert(checkmark ? 1.4 : 0, BecomeFinishButton(afterCheckmark: checkmark));
    }

    Sequence PopLabel() => new Sequence()
        .Insert(0, instructionsLabel.ScaleTo(PinchScale, 0.4)).Insert(0, indicatorRectTransform.ScaleTo(PinchScale, 0.4))
        .Insert(0.4, instructionsLabel.ScaleTo(BulgeScale, 0.1)).Insert(0.4, indicatorRectTransform.ScaleTo(BulgeScale, 0.1))
        .Insert(0.5, () => instructionsLabel.Text = state.Text)
        .Insert(0.5, instructionsLabel.ScaleTo(1, 0.2)).Insert(0.5, indicatorRectTransform.ScaleTo(1, 0.2));

    Sequence Celebrate() => new Sequence()
        .Insert(0, () => (indicatorCheckmark.Object.LocalScale, imageShadow.ActiveSelf) = (Vector3.Zero, true))
        .Insert(0, Object.ScaleTo(GrowthScale, GrowDuration).Ease(GrowCurve))
        .Insert(0.45, particlePop.Play)
        .Insert(0.5, indicatorCheckmark.ScaleTo(1.3f, 0.2)).Insert(0.5, indicatorGradient.ColorTo(Met, 0.1))
        .Insert(0.7, indicatorCheckmark.ScaleTo(1, 0.2))
        .Insert(0.8, instructionsLabel.ColorTo(Met, ShrinkDuration + 0.2))
        .Insert(1.2, Shrink())
        .Then(() => imageShadow.ActiveSelf = false);

    Tween Shrink() => Object.ScaleTo(1, ShrinkDuration).Ease(ShrinkCurve);

    Sequence BecomeFinishButton(bool afterCheckmark)
    {
        var whole = new Sequence()
            .Insert(0, Shrink()).Insert(0, indicatorGradient.ColorTo(Met, 0.1)).Insert(0, indicatorCheckmark.ScaleTo(0, 0.5))
            .Insert(0, instructionsLabel.ScaleTo(0.7f, 0.6)).Insert(0, instructionsLabelCanvasGroup.FadeTo(0, 0.6))
            .Insert(0, Expand(afterCheckmark));
        return whole.Insert(whole.Duration - ButtonLeadSeconds, () => Button?.Play());
    }

    /// Grows the badge to the size of the finish button, which lies in the same place.
    Sequence Expand(bool afterCheckmark)
    {
        var pill = indicatorRectTransform;
        var expansion = new Sequence().Ease(ExpandCurve);
        if (!afterCheckmark) expansion.Append(pill.ScaleTo(0.9f, 0.3));
        return expansion.Append(pill.ScaleTo(1, 0.5)).Join(pill.ResizeTo(Rectangle.Size, 0.5)).Join(pill.SlideToX(0, 0.5));
    }
}
