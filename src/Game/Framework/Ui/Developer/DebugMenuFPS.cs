using System.Globalization;

namespace Hollyrest;

/// The frame rate in the console, averaged over the last few frames; steadier than FPSCounter.
public class DebugMenuFPS : Component
{
    readonly double[] previousTimes = new double[5];
    int currentIndex;

    public override void OnUpdate()
    {
        previousTimes[currentIndex] = Loop.UnscaledDelta;
        currentIndex = (currentIndex + 1) % previousTimes.Length;
        if (previousTimes.Sum() is > 0 and var seconds) Get<Label>()!.Text = (previousTimes.Length / seconds).ToString("00.0", CultureInfo.InvariantCulture);
    }
}
