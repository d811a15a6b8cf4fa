using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// A few words in a bubble that points at what they are about.
public class TooltipPopup : Panel
{
    const float RisesBy = 100, FallsBy = 50;

    readonly Bubble bubble = null!;
    readonly Label? titleLabel, textLabel;
    readonly Button? okButton;
    readonly Label? buttonLabel;

    TooltipData? data;
    string targetName = "";
    Vector3? home;

    /// The bubble's, for many words.
    float? widest;

    /// Seconds.
    public float SlideInTime { get; set; } = 0.65f;

    /// Over all screens, while others go with what they are about.
    public bool StaysOnTop { get; set; }

    /// What it is about.
    public UITarget? Target => data?.UiTarget;

    /// What it covers of the window.
    public Rect Area => bubble.IsActiveAndEnabled ? bubble.Rectangle.WorldArea : default;

    public Action? OnForceClose { get; set; }

    /// Once it stands still.
    public Action? OnArrived { get; set; }

    /// Above or below it would cover the next tab.
    bool IsBeside => Target.Exists() && ScreenFrame.IsOnRail(Target.Object);

    double returnsAt;
    bool isClosing, isAnswered;

    /// Where it would hide what the player may want to read.
    public Func<bool>? GivesWay { get; set; }

    bool HasToWait => Loop.Now < returnsAt || (!IsBeside && GivesWay?.Invoke() == true) || (data is { Yields: true } && NUFManager.IsNUFFlowActive);

    /// A popup lies over the screen on which it is. A bubble alone would point at nothing.
    bool IsCovered(UITarget target) => !StaysOnTop && CanvasManager.Instance is { TopPopup: { } popup, TopScreen: { } screen }
        && screen.Holds(target.Object) && !popup.Holds(target.Object);

    /// For what is said in the same place, and goes by itself.
    public void StepAside(double seconds) => returnsAt = Loop.Now + seconds;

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
        bubble.Object.LocalPosition = home ??= bubble.Object.LocalPosition;
        targetName = this.data.UiTarget?.Target ?? "";
        if (this.data.UiTarget is { } target)
        {
            if (StaysOnTop || this.data.Follow) GoTo(target);
            PointAt(target);
        }
        // Only one that follows comes back.
        bubble.SetActive(this.data is not { Follow: true, UiTarget: { } followed } || !(HasToWait || IsCovered(followed)));
        SlideIn();
    }

    void Shape(TooltipData data)
    {
        widest ??= bubble.Rectangle.Width;
        bubble.Rectangle.Width = data.Size.X > 0 ? data.Size.X : Math.Min(widest.Value, MathF.Ceiling(bubble.Get<Arranger>()?.PreferredWidth ?? widest.Value));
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

    /// Comes a little way towards what it is about.
    void SlideIn()
    {
        TweenUtils.SafeKill(Sequence);
        (isClosing, isAnswered) = (false, false);
        var place = bubble.Object.LocalPosition;
        var way = IsBeside ? new Vector3(MathF.Sign(bubble.Tip.X), 0, 0) : new(0, bubble.Tip.Y < 0 ? -1 : 1, 0);
        bubble.Object.LocalPosition = place + (Target is NUFTarget { SlideInOffset: var from } && from != Vector2.Zero
            ? new(from.X, bubble.Tip.Y < 0 ? from.Y : -from.Y, 0)
            : RisesBy * way);
        // What a lesson says may lie over what the player wants to press next.
        (Group.Alpha, Group.BlocksPointer) = (0, data is not { Follow: true, ButtonText: "" });
        Sequence = new Sequence().Insert(0, bubble.Object.MoveLocalTo(place, SlideInTime).Ease(Ease.OutCubic)).Insert(0, Group.FadeTo(1, SlideInTime / 2))
            .Then(() => OnArrived?.Invoke());
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is { Follow: true, UiTarget: { } target } && FinishedAnimatingIn) Follow(target);
    }

    /// Lists use their views again for other entries. While there is nothing to point at, it waits.
    void Follow(UITarget target)
    {
        if (!target.Exists() || target.Target != targetName) target = CanvasManager.Instance?.FindUITarget(targetName) ?? target;
        bool isThere = !HasToWait && target.Exists() && target.Target == targetName && target.IsActiveAndEnabled && !IsCovered(target)
            && target.Rectangle.WorldArea.Overlaps(new(0, 0, Machine.ScreenWidth, Machine.ScreenHeight));
        bubble.SetActive(isThere);
        if (!isThere) return;
        GoTo(target);
        PointAt(target);
    }

    void GoTo(UITarget target)
    {
        var host = StaysOnTop ? TargetUtils.TutorialHighlight?.Object : FindHost(target)?.Object;
        if (host is not null && host != Object.Parent) Object.SetParent(host);
    }

    void PointAt(UITarget target)
    {
        var own = target as NUFTarget;
        var place = own?.TooltipPointerAnchor ?? own?.TooltipAnchor ?? target.Rectangle;
        bool? isAbove = !IsBeside && data?.Flip is { } flip ? place.WorldArea.Center.Y * 2 / Machine.ScreenHeight - 1 <= flip : null;
        bubble.PointAt(place, IsBeside, isAbove);
        if (own is not null)
        {
            bool isBelow = bubble.Tip.Y > 0;
            if (isBelow || !own.OffsetOnlyWhenFlip) bubble.Object.LocalPosition += new Vector3(own.TooltipOffset, 0);
            bubble.Tip += own.TooltipPointerOffset;
        }
        if (data?.Bounds is { Length: > 0 } name && CanvasManager.Instance?.FindUITarget(name) is { } bounds) StayWithin(bounds.Rectangle);
    }

    /// It goes on pointing at the same thing.
    void StayWithin(Rectangle bounds)
    {
        var before = bubble.Object.LocalPosition.AsVector2();
        RectTransformUtilities.MoveInside(bounds, bubble.Rectangle);
        bubble.Tip -= bubble.Object.LocalPosition.AsVector2() - before;
    }

    /// Where something is shown: it goes with its popup or screen, and lies above what is lifted out of them.
    public static Rectangle? FindHost(UITarget target)
    {
        if (CanvasManager.Instance is not { } canvas) return null;
        if (target is NUFTarget { TooltipRectParent: { } parent }) return parent;
        var host = new[] { canvas.TopPopup, canvas.TopScreen }.FirstOrDefault(one => one?.Holds(target.Object) == true);
        return host?.Rectangle ?? canvas.Layers.Tutorial.Rectangle;
    }

    /// The tutorial may wait for it.
    public void OnTooltipButtonPressed()
    {
        EventManager.Invoke(NUFEvent.TooltipButton);
        isAnswered = true;
        FadeOut(bubble.Object.MoveLocalTo(bubble.Object.LocalPosition - new Vector3(0, FallsBy, 0), GameConstants.Anim.DefaultDuration).Ease(Ease.InBack));
    }

    /// Shows it for so many seconds.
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

    /// The tap that closes it may lead to another screen. It would come back half faded with its own.
    public override void OnDisable()
    {
        base.OnDisable();
        if (isClosing) End();
    }
}
