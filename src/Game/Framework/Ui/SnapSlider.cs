namespace Hollyrest.Framework.Ui;

/// A switch that can be tapped, or pulled over to the other side.
public class SnapSlider : Component, IPointerUp, IEndDrag
{
    const float Threshold = 0.5f;

    readonly Slider slider = null!;
    readonly Label? onText, offText;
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

    public override void OnCreate()
    {
        IsOn = slider.Value >= Threshold;
        slider.Changed += OnValueChanged;
        toggleButton.AddListener(ToggleSlider);
        SetColor(slider.Value);
    }

    public override void OnDestroy()
    {
        slider.Changed -= OnValueChanged;
        toggleButton.RemoveListener(ToggleSlider);
        TweenUtils.SafeKill(sequence);
    }

    public void ToggleSlider() => SetSlider(MathF.Abs(slider.Value - 1) < 0.01f ? 0 : 1);

    public void OnPointerUp(PointerEvent e) => Snap();
    public void OnEndDrag(PointerEvent e) => Snap();

    void Snap() => SetSlider(slider.Value >= Threshold ? 1 : 0);

    public void SetSlider(float target)
    {
        TweenUtils.SafeKill(sequence);
        sequence = new Sequence().Append(Tweens.To(() => slider.Value, value => slider.Value = value, target, Duration).With(slider));
    }

    /// Tells nobody.
    public void SetSliderImmediate(bool isOn)
    {
        TweenUtils.SafeKill(sequence);
        IsOn = isOn;
        slider.Value = isOn ? 1 : 0;
        SetColor(slider.Value);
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
        background.SetColor(Color.Lerp(OffColor, OnColor, value));
    }
}
