namespace Hollyrest;

/// Lets dots grow behind a label's text until it is stopped. Whoever sets another text meanwhile gets the dots behind that.
public class TextEllipsisAnimation : Component
{
    readonly Label label = null!;
    string labelText = "";
    string? shown;
    double startTime;
    bool isPlaying;

    public int DelayInMs { get; set; } = 1000;
    public int DotAmount { get; set; } = 3;

    public void Play()
    {
        if (isPlaying) return;
        (isPlaying, startTime) = (true, Loop.Now);
        OnUpdate();
    }

    public void Stop()
    {
        if (isPlaying && label.Text == shown) label.Text = labelText;
        (isPlaying, shown) = (false, null);
    }

    public override void OnUpdate()
    {
        if (!isPlaying) return;
        if (label.Text != shown) labelText = label.Text;
        // Without dots, the text stays twice as long.
        int step = (int)((Loop.Now - startTime) * 1000 / DelayInMs) % (DotAmount + 2);
        label.Text = shown = labelText + new string('.', step < DotAmount ? step + 1 : 0);
    }
}
