namespace AldervaneAds;

public interface IFpsRecorder
{
    /// Seconds that the frame took.
    void OnFrame(float deltaTime);
}

/// Records the lowest, highest and average frame rate.
public sealed class IntervalFpsRecorder : IFpsRecorder
{
    float longestFrameTime = float.MinValue, shortestFrameTime = float.MaxValue, time;
    int frames;

    public float FpsMax => 1 / shortestFrameTime;
    public float FpsMin => 1 / longestFrameTime;
    public float FpsAvg => frames / time;

    public void OnFrame(float deltaTime) =>
        (frames, time, longestFrameTime, shortestFrameTime) =
            (frames + 1, time + deltaTime, Math.Max(longestFrameTime, deltaTime), Math.Min(shortestFrameTime, deltaTime));
}

/// Records the mean and variance of the frame rate with Welford's online algorithm.
public sealed class WelfordRecorder : IFpsRecorder
{
    float squaredDifferenceSum;

    public int Count { get; private set; }
    public float Mean { get; private set; }
    public float Variance => Count < 3 ? 0 : squaredDifferenceSum / (Count - 1);

    public void OnFrame(float deltaTime)
    {
        float difference = 1 / deltaTime - Mean;
        Mean += difference / ++Count;
        squaredDifferenceSum += difference * (1 / deltaTime - Mean);
    }
}

/// Records the average frame rate over a sliding window of frames.
public sealed class MovingAverageFpsRecorder(int windowFrameCount) : IFpsRecorder
{
    readonly Queue<float> renderTimes = [];

    public float Fps => renderTimes.Count / renderTimes.Sum();

    public void OnFrame(float deltaTime)
    {
        if (renderTimes.Count == windowFrameCount) renderTimes.Dequeue();
        renderTimes.Enqueue(deltaTime);
    }
}

public sealed class BinaryRecorder<T, U>(T left, U right) : IFpsRecorder where T : IFpsRecorder where U : IFpsRecorder
{
    public T Left { get; set; } = left;
    public U Right { get; set; } = right;

    public void OnFrame(float deltaTime)
    {
        Left.OnFrame(deltaTime);
        Right.OnFrame(deltaTime);
    }
}

/// Passes every frame to the registered recorders. If it is registered as a service, banner events include the frame rate during the show.
public sealed class FpsReporter : Component
{
    readonly HashSet<IFpsRecorder> recorders = [];

    public void RegisterRecorder(IFpsRecorder recorder) => recorders.Add(recorder);
    public void UnregisterRecorder(IFpsRecorder recorder) => recorders.Remove(recorder);

    public override void OnUpdate()
    {
        foreach (var recorder in recorders) recorder.OnFrame(Loop.UnscaledDelta);
    }
}
