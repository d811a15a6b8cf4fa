namespace Hollyrest;

/// A text followed by one, two and three dots in turn, for as long as something takes.
public class EllipsisLabelAnimation : Layout
{
    readonly Label label = null!;
    string text = "";
    string[] texts = [];

    /// Seconds for each number of dots.
    public float Seconds { get; set; } = 1;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out string? given, allowNull: true)) SetText(given ?? "");
    }

    public override void Clear()
    {
        base.Clear();
        SetText("");
    }

    void SetText(string text)
    {
        this.text = text;
        texts = [text + ".", text + "..", text + "..."];
        if (text.Length == 0) label.Text = "";
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (text.Length > 0) label.Text = texts[(int)(Loop.Now / Seconds) % texts.Length];
    }
}
