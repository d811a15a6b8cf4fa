using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Speech bubble with a short text that points at a UI element.
public class TooltipPopup : Panel
{
    const float RiseHeight = 100, FallHeight = 50;

    readonly Bubble bubble = null!;
    readonly Label? titleLabel, textLabel;
    readonly Button? okButton;
    readonly Label? buttonLabel;

    TooltipData? data;
    string targetName = "";
    Vector3? originalPosition;

    /// Width of the bubble in its template, which is its largest width unless the data sets a size.
    float? maxWidth;

    /// Seconds.
    public float SlideInTime { get; set; } = 0.65f;

    /// Keeps the tooltip above all screens. Others belong to the screen or popup of their target, and disappear with it.
    public bool IsAlwaysOnTop { get; set; }

    public UITarget? Target => data?.UiTarget;

    /// The bubble's area in the window; empty while it is hidden.
    public Rect Area => bubble.IsActiveAndEnabled ? bubble.Rectangle.WorldArea : default;

    public Action? OnForceClose { get; set; }

    /// Called when the opening animation has finished.
    public Action? OnArrived { get; set; }

    /// Tabs beside the screen have their tooltips at their side: above or below, they would cover the next tab.
    bool IsBesideTarget => Target.Exists() && ScreenFrame.IsOnRail(Target.Object);

    double hiddenUntil;
    bool isClosing, isAnswered;

    /// Returns true while the tooltip has to hide, because it would cover something that the player needs.
    public Func<bool>? ShouldHide { get; set; }

    bool HasToWait => Loop.Now < hiddenUntil || (!IsBesideTarget && ShouldHide?.Invoke() == true)
        || (data is { ShouldHideDuringTutorial: true } && NUFManager.IsNUFFlowActive);

    /// A popup covers the screen of the target, so the tooltip would point at something invisible.
    bool IsCovered(UITarget target) => !IsAlwaysOnTop && CanvasManager.Instance is { TopPopup: { } popup, TopScreen: { } screen }
        && screen.Holds(target.Object) && !popup.Holds(target.Object);

    /// Hides the tooltip for some seconds, to make room for a temporary message in the same place.
    public void HideFor(double seconds) => hiddenUntil = Loop.Now + seconds;

    public bool FinishedAnimatingIn => Sequence is not { IsPlaying: true };

    CanvasGroup Group => Get<CanvasGroup>()!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        Show(titleLabel, this.data.Title);
        Show(textLabel, this.data.Format is { } values ? SafeSet.Format(this.data.Text, values) : this.data.Text);
        buttonLabel?.Text = this.data.ButtonText;
        okButton.SetActive(this.data.ButtonText.Length > 0);
        Shape(this.data);
        bubble.Object.LocalPosition = originalPosition ??= bubble.Object.LocalPosition;
        targetName = this.data.UiTarget?.Target ?? "";
        if (this.data.UiTarget is { } target)
        {
            if (IsAlwaysOnTop || this.data.Follow) AttachToHost(target);
            PointAt(target);
        }
        // Only a tooltip that follows its target can start hidden, because OnUpdate shows it later.
        bubble.SetActive(this.data is not { Follow: true, UiTarget: { } followed } || !(HasToWait || IsCovered(followed)));
        SlideIn();
    }

    void Shape(TooltipData data)
    {
        maxWidth ??= bubble.Rectangle.Width;
        bubble.Rectangle.Width = data.Size.X > 0
            ? data.Size.X
            : Math.Min(maxWidth.Value, MathF.Ceiling(bubble.Get<Arranger>()?.PreferredWidth ?? maxWidth.Value));
        if (data.Size.Y > 0)
        {
            bubble.Get<Arranger>()?.Hug = Axes.None;
            bubble.Rectangle.Height = data.Size.Y;
        }
        if (data.TextFontSize > 0) textLabel?.Size = data.TextFontSize;
        if (data.PointerScale > 0) bubble.NoseScale = data.PointerScale;
    }

    static void Show(Label? label, string text)
    {
        label?.Text = text;
        label.SetActive(text.Length > 0);
    }

    /// Fades the bubble in while it slides away from its target.
    void SlideIn()
    {
        TweenUtils.SafeKill(Sequence);
        (isClosing, isAnswered) = (false, false);
        var place = bubble.Object.LocalPosition;
        var way = IsBesideTarget ? new Vector3(MathF.Sign(bubble.Tip.X), 0, 0) : new(0, bubble.Tip.Y < 0 ? -1 : 1, 0);
        bubble.Object.LocalPosition = place + (Target is NUFTarget { SlideInOffset: var from } && from != Vector2.Zero
            ? new(from.X, bubble.Tip.Y < 0 ? from.Y : -from.Y, 0)
            : RiseHeight * way);
        // Tutorial tooltips without a button let taps through, because they may cover what the player has to press next.
        (Group.Alpha, Group.BlocksPointer) = (0, data is not { Follow: true, ButtonText: "" });
        Sequence = new Sequence().Insert(0, bubble.Object.MoveLocalTo(place, SlideInTime).Ease(Ease.OutCubic)).Insert(0, Group.FadeTo(1, SlideInTime / 2))
            .Then(() => OnArrived?.Invoke());
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is { Follow: true, UiTarget: { } target } && FinishedAnimatingIn) Follow(target);
    }

    /// Lists reuse their views for other entries, so the target is looked up again by name. Without a visible target, the tooltip is hidden.
    void Follow(UITarget target)
    {
        if (!target.Exists() || target.Target != targetName) target = CanvasManager.Instance?.FindUITarget(targetName) ?? target;
        bool isThere = !HasToWait && target.Exists() && target.Target == targetName && target.IsActiveAndEnabled && !IsCovered(target)
            && target.Rectangle.WorldArea.Overlaps(new(0, 0, Machine.ScreenWidth, Machine.ScreenHeight));
        bubble.SetActive(isThere);
        if (!isThere) return;
        AttachToHost(target);
        PointAt(target);
    }

    void AttachToHost(UITarget target)
    {
        var host = IsAlwaysOnTop ? TargetUtils.TutorialHighlight?.Object : FindHost(target)?.Object;
        if (host is not null && host != Object.Parent) Object.SetParent(host);
    }

    void PointAt(UITarget target)
    {
        var own = target as NUFTarget;
        var place = own?.TooltipPointerAnchor ?? own?.TooltipAnchor ?? target.Rectangle;
        bool? isAbove = !IsBesideTarget && data?.Flip is { } flip ? place.WorldArea.Center.Y * 2 / Machine.ScreenHeight - 1 <= flip : null;
        bubble.PointAt(place, IsBesideTarget, isAbove);
        if (own is not null)
        {
            bool isBelow = bubble.Tip.Y > 0;
            if (isBelow || !own.OffsetOnlyWhenFlip) bubble.Object.LocalPosition += new Vector3(own.TooltipOffset, 0);
            bubble.Tip += own.TooltipPointerOffset;
        }
        if (data?.Bounds is { Length: > 0 } name && CanvasManager.Instance?.FindUITarget(name) is { } bounds) StayWithin(bounds.Rectangle);
    }

    /// Moves the bubble into the bounds, while its tip stays on the target.
    void StayWithin(Rectangle bounds)
    {
        var before = bubble.Object.LocalPosition.AsVector2();
        RectTransformUtilities.MoveInside(bounds, bubble.Rectangle);
        bubble.Tip -= bubble.Object.LocalPosition.AsVector2() - before;
    }

    /// Parent for a tooltip at this target: the one that the target sets, the popup or screen that contains it, or else the tutorial's layer, which lies above
    /// raised elements.
    public static Rectangle? FindHost(UITarget target)
    {
        if (CanvasManager.Instance is not { } canvas) return null;
        if (target is NUFTarget { TooltipRectParent: { } parent }) return parent;
        var host = new[] { canvas.TopPopup, canvas.TopScreen }.FirstOrDefault(one => one?.Holds(target.Object) == true);
        return host?.Rectangle ?? canvas.Layers.Tutorial.Rectangle;
    }

    public void OnTooltipButtonPressed()
    {
        EventManager.Invoke(NUFEvent.TooltipButton);
        isAnswered = true;
        FadeOut(bubble.Object.MoveLocalTo(bubble.Object.LocalPosition - new Vector3(0, FallHeight, 0), GameConstants.Anim.DefaultDuration).Ease(Ease.InBack));
    }

    /// Shows the tooltip for the given number of seconds.
    public IEnumerator SetAlpha(float delay)
    {
        Object.ActiveSelf = true;
        yield return Wait.Seconds(delay);
        ForceClose();
    }

    public void ForceClose() => FadeOut();

    void FadeOut(Tween? way = null)
    {
        StopRoutines();
        TweenUtils.SafeKill(Sequence);
        Group.BlocksPointer = false;
        isClosing = true;
        Sequence = new Sequence().Insert(0, Group.FadeTo(0, GameConstants.Anim.DefaultDuration)).Insert(0, way).Then(End);
    }

    void End()
    {
        isClosing = false;
        if (data?.DestroyInClose == true) Object.Destroy();
        else Object.ActiveSelf = false;
        OnForceClose?.Invoke();
        if (isAnswered) EventManager.Invoke(NUFEvent.NurtureSecondaryNufOkTapped);
        isAnswered = false;
    }

    /// The tap that closes the tooltip may also leave the screen, which stops the animation. Without this, the tooltip would be half visible when the player
    /// comes back.
    public override void OnDisable()
    {
        base.OnDisable();
        if (isClosing) End();
    }
}
