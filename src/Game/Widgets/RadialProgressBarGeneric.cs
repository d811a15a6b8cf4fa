namespace Hollyrest;

/// A progress ring in any colour, with a text in it, that can animate to its new amount.
public class RadialProgressBarGeneric : Layout
{
    const float ShadowAlpha = 0.5f;

    readonly Label? label;
    readonly Image progressBar = null!;
    readonly Rectangle? endCap;

    /// Round start of the filled part, hidden while the ring is empty.
    readonly Image? progressBarCircle;

    /// Covers the ring's colour with a gradient, if the data asks for it.
    readonly Image? gradientBar;
    readonly ProceduralImageShadow? shadow;

    /// Graphics that take on the ring's colour.
    readonly List<Image> graphics = [];

    RadialProgressBarGenericData? data;

    public bool Animate { get; set; }

    public float Fill { get; set { field = value; SetFill(); } }

    public string Label { set => label?.Text = value; }

    RadialProgressBarGenericAnimation? Animation => Get<RadialProgressBarGenericAnimation>();

    bool ShouldAnimate => Animate && data is not null && data.PreviousAmount != data.ProgressAmount;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        SetColors(this.data.Color);
        Label = this.data.LabelText;
        Fill = ShouldAnimate ? this.data.PreviousAmount : this.data.ProgressAmount;
        if (ShouldAnimate) Animation?.Play(this.data, this);
        else Animation?.Clear();
    }

    void SetFill()
    {
        progressBar.FillAmount = Fill;
        progressBar.Enabled = Fill > 0;
        progressBarCircle.SetEnabled(Fill > 0);
        gradientBar.SetFill(data?.UseGradient == true ? Fill : 0);
        RadialProgressBar.Turn(endCap, progressBar);
    }

    public void SetColors(Color color)
    {
        foreach (var graphic in graphics) graphic.Color = color;
        shadow?.EffectColor = color.WithAlpha(ShadowAlpha);
    }
}
