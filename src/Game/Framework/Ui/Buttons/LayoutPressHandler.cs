using System.Numerics;

namespace Hollyrest;

/// Gives a view the feel of a button: it gives way and darkens under the finger.
/// It does what it is for when the finger lifts, unless that has begun to drag or the panel around is still on its way in or out.
public class LayoutPressHandler : Component, IMouseLook
{
    const float HeldScale = 0.97f, ScaleSeconds = 0.4f;

    readonly ProceduralImageShadow? layoutShadow;
    readonly List<ProceduralImageShadow?> otherShadows = [];
    readonly List<ToggleAlpha?> selectedGraphics = [];
    readonly HeldGround ground;
    TouchController? touchController;
    Panel? parentPanel;
    Sequence? sequence;
    bool noDrag = true, pressed;
    double answeredAt = double.NegativeInfinity;

    /// Of the darkening, and how dark it gets.
    public float Duration { get; set; } = 0.1f;
    public float DarkenAlpha { get; set; } = 0.12f;

    /// What darkens.
    public IReadOnlyList<ToggleAlpha?> SelectedGraphics => selectedGraphics;

    /// What loses its shadow, where it isn't what lies lowest.
    public Box? HeldBox { get => ground.Given; set => ground.Given = value; }

    public bool DoScaleAnimation { get; set; } = true;

    /// Lets the view be pressed while its panel opens or closes.
    public bool IgnoreParentPanelAnimation { get; set; }

    /// For what the second half of a double click would undo, or lead on from.
    public bool CountsOnce { get; set; }

    public Ease PressEaseCurve { get; set; } = Ease.OutQuart;

    public Action? OnPressed { get; set; }

    /// Where the presses come from: the controller on the same object, unless the template names another.
    public TouchController TouchController => touchController ??= Object.GetOrAdd<TouchController>();

    public bool Interactable => TouchController.Interactable;
    public MouseLook Look => Interactable && OnPressed is not null ? MouseLook.Hand : MouseLook.Arrow;

    bool ParentPanelIsAnimating => !IgnoreParentPanelAnimation && parentPanel.OrNull()?.IsAnimating == true;

    public LayoutPressHandler() => ground = new(this);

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
        ground.LetGo();
        // What led away must not come back pressed in.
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

    /// For views that are about to show something else.
    public void Clear()
    {
        KillTweens();
        noDrag = true;
        ResetSelection();
        Object.LocalScale = Vector3.One;
    }

    /// Lets go without a word.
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
        bool isSecond = CountsOnce && Pointers.IsSecondTap(answeredAt);
        answeredAt = Loop.UnscaledNow;
        if (!isSecond) OnPressed?.Invoke();
    }

    void ScaleTo(float scale)
    {
        if (!DoScaleAnimation) return;
        KillTweens();
        sequence = new Sequence().Append(Object.ScaleTo(scale, ScaleSeconds).Ease(PressEaseCurve));
    }

    /// Both ways may begin within a frame.
    void Darken(bool dark)
    {
        ground.Show(dark);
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
