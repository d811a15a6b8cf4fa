namespace Hollyrest;

/// Counts a number up or down.
public class CountingLabelAnimation : ProgressAnimation
{
    readonly Label label = null!;

    /// Backgrounds that are resized with the text.
    readonly Rectangle? labelBackground, labelBackgroundPressHandlerDim;

    string format = "{0}";

    /// Makes the label as wide as its text.
    public bool SetToWidth { get; set; }

    /// On each side of the text.
    public float BackgroundPadding { get; set; }

    /// The format says where the number stands in the text: "{0} left".
    public void Set(string format, int counterValue)
    {
        Stop();
        this.format = format;
        SetValue(counterValue);
    }

    public Sequence Play(int from, int to) => Play(Tweens.Run((double)from, to, Duration, SetValue).Ease(Ease.Linear));

    void SetValue(double value)
    {
        string text = string.Format(format, (int)value);
        if (SetToWidth) TmpUtils.SetTextAndWidth(label, text);
        else label.Text = text;
        float width = label.PreferredWidth + 2 * BackgroundPadding;
        labelBackground?.Width = width;
        labelBackgroundPressHandlerDim?.Width = width;
    }
}
