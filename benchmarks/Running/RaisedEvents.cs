using Hollyrest;

namespace Benchmarks;

/// Bytes that raising an event to 100 listeners allocates.
public sealed class RaisedEvents : IMeasure
{
    const int Runs = 1000;

    public string Name => "events";
    public double Limit => 0;

    public double Ratio()
    {
        int heard = 0;
        for (int i = 0; i < 50; i++)
        {
            EventManager.AddListener(EngineEvent.OnGameLoaded, () => heard++);
            EventManager.AddListener(EngineEvent.OnGameLoaded, _ => heard++);
        }
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Runs; i++) EventManager.Invoke(EngineEvent.OnGameLoaded);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Runs;
    }
}
