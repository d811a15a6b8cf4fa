using System.Collections;

namespace Stage;

/// All routines that are under way, in the order they were started.
public static class Routines
{
    static List<Routine> running => Cast.Current.Routines;

    /// A routine that belongs to no component runs until it ends or is stopped.
    public static Routine Start(IEnumerator steps, Component? owner = null)
    {
        var routine = new Routine(steps, owner);
        routine.Advance();
        if (routine.IsRunning) running.Add(routine);
        return routine;
    }

    internal static void Step(bool atEndOfFrame)
    {
        for (int i = 0, last = running.Count; i < last; i++)
            if (running[i].IsWaitingForEndOfFrame == atEndOfFrame) running[i].Advance();
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    internal static void StopAll(Component owner)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Owner == owner) running[i].Stop();
    }

    internal static void Reset()
    {
        foreach (var routine in running) routine.Stop();
        running.Clear();
    }
}
