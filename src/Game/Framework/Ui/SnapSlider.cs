namespace Hollyrest;

/// Makes the slider on its object a switch that can be tapped, or pulled over to the other side.
public class SnapSlider : Component, IPointerUp, IEndDrag
{
    const float Threshold = 0.5f;

    readonly Label? onText, offText;

    /// The image on the same object unless another is given.
    readonly Image? background;

    /// Lies over the slider and takes the taps.
    readonly Button? toggleButton;

    Sequence? sequence;

    public Color OnColor { get; set; } = Color.White;
    public Color OffColor { get; set; } = Color.White;

    /// Seconds.
    public float Duration { get; set; } = 0.2f;

    /// Changes as the handle passes the middle.
    public bool IsOn { get; private set; }
    public Action<bool>? IsOnChanged { get; set; }

    // Lazy, because the switch may be set before OnCreate has run.
    Slider Slider => field ??= Object.GetOrAdd<Slider>();

    public override void OnCreate()
    {
        IsOn = Slider.Value >= Threshold;
        Slider.Changed += OnValueChanged;
        toggleButton.AddListener(ToggleSlider);
        SetColor(Slider.Value);
    }

    public override void OnDestroy()
    {
        Slider.Changed -= OnValueChanged;
        toggleButton.RemoveListener(ToggleSlider);
        TweenUtils.SafeKill(sequence);
    }

    public void ToggleSlider() => SetSlider(MathF.Abs(Slider.Value - 1) < 0.01f ? 0 : 1);

    public void OnPointerUp(PointerEvent e) => Snap();
    public void OnEndDrag(PointerEvent e) => Snap();

    void Snap() => SetSlider(Slider.Value >= Threshold ? 1 : 0);

    public void SetSlider(float target)
    {
        TweenUtils.SafeKill(sequence);
        sequence = new Sequence().Append(Tweens.To(() => Slider.Value, value => Slider.Value = value, target, Duration).With(Slider));
    }

    /// Sets the switch without an animation and without calling IsOnChanged.
    public void SetSliderImmediate(bool isOn)
    {
        TweenUtils.SafeKill(sequence);
        IsOn = isOn;
        Slider.Value = isOn ? 1 : 0;
        SetColor(Slider.Value);
    }

    void OnValueChanged(float value)
    {
        SetIsOn(value);
        SetColor(value);
    }

    public void SetIsOn(float value)
    {
        if (value >= Threshold == IsOn) return;
        IsOn = !IsOn;
        IsOnChanged?.Invoke(IsOn);
    }

    void SetColor(float value)
    {
        onText.SetAlpha(value);
        offText.SetAlpha(1 - value);
        (background ?? Object.Get<Image>()).SetColor(Color.Lerp(OffColor, OnColor, value));
    }
}
