using System.Numerics;

namespace Hollyrest;

/// Makes a view behave like a button: it shrinks and darkens while pressed. OnPressed runs on release, unless the finger has dragged or the surrounding panel
/// is opening or closing.
public class LayoutPressHandler : Component, IHasCursor
{
    const float HeldScale = 0.97f, ScaleSeconds = 0.4f;

    readonly ProceduralImageShadow? layoutShadow;
    readonly List<ProceduralImageShadow?> otherShadows = [];
    readonly List<ToggleAlpha?> selectedGraphics = [];
    readonly PressEffect pressEffect;
    TouchController? touchController;
    Panel? parentPanel;
    Sequence? sequence;
    bool noDrag = true, pressed;
    double lastPressTime = double.NegativeInfinity;

    /// Duration of the darkening in seconds, and its final opacity.
    public float Duration { get; set; } = 0.1f;
    public float DarkenAlpha { get; set; } = 0.12f;

    /// The overlays that darken the view while it is pressed.
    public IReadOnlyList<ToggleAlpha?> SelectedGraphics => selectedGraphics;

    /// Overrides the box that darkens and loses its shadow while pressed. The default is the lowest one.
    public Box? HeldBox { get => pressEffect.Given; set => pressEffect.Given = value; }

    public bool DoScaleAnimation { get; set; } = true;

    /// Lets the view be pressed while its panel opens or closes.
    public bool IgnoreParentPanelAnimation { get; set; }

    /// Ignores the second tap of a double tap, which would undo the action or trigger what follows it.
    public bool ShouldIgnoreDoubleTap { get; set; }

    public Ease PressEaseCurve { get; set; } = Ease.OutQuart;

    public Action? OnPressed { get; set; }

    /// Where the presses come from: the controller on the same object, unless the template names another.
    public TouchController TouchController => touchController ??= Object.GetOrAdd<TouchController>();

    public bool Interactable => TouchController.Interactable;
    public CursorShape Look => Interactable && OnPressed is not null ? CursorShape.Hand : CursorShape.Arrow;

    bool ParentPanelIsAnimating => !IgnoreParentPanelAnimation && parentPanel.OrNull()?.IsAnimating == true;

    public LayoutPressHandler() => pressEffect = new(this);

    public override void OnCreate()
    {
        TouchController.PointerDown += OnPointerDown;
        TouchController.PointerUp += OnPointerUp;
        TouchController.BeginDrag += OnBeginDrag;
        foreach (var overlay in Present(selectedGraphics, "null graphic")) (overlay.Duration, overlay.Start, overlay.Target) = (Duration, 0, DarkenAlpha);
        parentPanel = Object.Above<Panel>();
    }

    public override void OnEnable()
    {
        Loop.FocusChanged += OnFocusChanged;
        ResetSelection();
    }

    public override void OnDisable()
    {
        Loop.FocusChanged -= OnFocusChanged;
        bool isSmaller = DoScaleAnimation && (pressed || sequence is { IsActive: true });
        ResetSelection();
        KillTweens();
        pressEffect.Cancel();
        // A view that was hidden by its own press must not reappear shrunk.
        if (isSmaller) Object.LocalScale = Vector3.One;
    }

    void OnFocusChanged(bool _) => ResetSelection();

    IEnumerable<T> Present<T>(List<T?> parts, string complaint) where T : Component
    {
        foreach (var part in parts)
            if (part.Exists()) yield return part;
            else Output.Error($"{complaint}: {this}");
    }

    public void SetInteraction(bool toggle) => TouchController.Interactable = toggle;

    /// Resets the view before it is reused for other data.
    public void Clear()
    {
        KillTweens();
        noDrag = true;
        ResetSelection();
        Object.LocalScale = Vector3.One;
    }

    /// Ends a press without calling OnPressed.
    public void ResetSelection()
    {
        if (pressed) ScaleTo(1);
        pressed = false;
        Darken(false);
        SetShadowState(true);
    }

    public void KillTweens()
    {
        TweenUtils.SafeKill(sequence);
        sequence = null;
    }

    void OnPointerDown(PointerEvent e)
    {
        if (pressed) return;
        noDrag = true;
        Press();
    }

    void OnPointerUp(PointerEvent e)
    {
        if (pressed) UnPress();
    }

    void OnBeginDrag(PointerEvent e)
    {
        if (!pressed) return;
        noDrag = false;
        UnPress();
    }

    void Press()
    {
        pressed = true;
        ScaleTo(HeldScale);
        Darken(true);
        SetShadowState(false);
    }

    void UnPress()
    {
        pressed = false;
        ScaleTo(1);
        Darken(false);
        SetShadowState(true);
        if (!noDrag || ParentPanelIsAnimating) return;
        bool isSecond = ShouldIgnoreDoubleTap && Pointers.IsSecondTap(lastPressTime);
        lastPressTime = Loop.UnscaledNow;
        if (!isSecond) OnPressed?.Invoke();
    }

    void ScaleTo(float scale)
    {
        if (!DoScaleAnimation) return;
        KillTweens();
        sequence = new Sequence().Append(Object.ScaleTo(scale, ScaleSeconds).Ease(PressEaseCurve));
    }

    /// A press and its release may begin within one frame, so the running animation is stopped first.
    void Darken(bool dark)
    {
        pressEffect.Show(dark);
        foreach (var overlay in selectedGraphics)
        {
            TweenUtils.SafeKill(overlay?.Sequence);
            overlay.OrNull()?.Play(dark);
        }
    }

    void SetShadowState(bool on)
    {
        layoutShadow.SetEnabled(on);
        foreach (var shadow in Present(otherShadows, "null shadow")) shadow.Enabled = on;
    }
}
