using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Calls actions at given times of a clock, in order and one a frame.
public sealed class EventScheduler(Component runner, IClock clock)
{
    readonly SortedList<DateTime, Callback> callbacks = [];
    Routine? firing;

    /// Schedules a callback. If its time has passed, it is called at once, and there is no handle.
    public Handle? ScheduleAt(DateTime fireTime, Action callback)
    {
        if (clock.Now >= fireTime)
        {
            callback();
            return null;
        }
        while (callbacks.ContainsKey(fireTime)) fireTime = fireTime.AddTicks(1);
        var handle = new Handle();
        callbacks.Add(fireTime, new(handle, callback));
        if (firing is not { IsRunning: true }) firing = runner.Run(Fire());
        return handle;
    }

    public bool Cancel(Handle? handle)
    {
        int index = callbacks.Values.Select(static callback => callback.Handle).ToList().IndexOf(handle!);
        if (index >= 0) callbacks.RemoveAt(index);
        return index >= 0;
    }

    /// Runs all callbacks that are due.
    public void Drain()
    {
        var now = clock.Now;
        while (callbacks.Count > 0 && callbacks.GetKeyAtIndex(0) <= now) TakeFirst()();
    }

    public void Stop() => callbacks.Clear();

    IEnumerator Fire()
    {
        while (callbacks.Count > 0)
        {
            yield return Wait.Until(() => callbacks.Count == 0 || clock.Now > callbacks.GetKeyAtIndex(0));
            if (callbacks.Count == 0) yield break;
            try { TakeFirst()(); }
            catch (Exception exception) { Output.Exception(exception, $"A scheduled event failed: {exception.Message}"); }
        }
    }

    Action TakeFirst()
    {
        var first = callbacks.GetValueAtIndex(0);
        callbacks.RemoveAt(0);
        return first.Action;
    }

    public sealed class Handle;

    readonly record struct Callback(Handle Handle, Action Action);
}
