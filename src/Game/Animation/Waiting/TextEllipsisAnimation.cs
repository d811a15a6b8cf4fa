namespace Hollyrest;

/// Adds a growing number of dots to a label's text until it is stopped. The text may change in the meantime.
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
        // The text without dots is shown for two steps.
        int step = (int)((Loop.Now - startTime) * 1000 / DelayInMs) % (DotAmount + 2);
        label.Text = shown = labelText + new string('.', step < DotAmount ? step + 1 : 0);
    }
}
