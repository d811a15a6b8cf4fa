namespace Stage;

/// A callback of the frame loop, as a type instead of a delegate, which would make every call slower.
interface ILoopCallback
{
    static abstract void Make(Component component);
}

/// Components that the frame loop calls in the order they were added. Adding and removing during a call is safe.
sealed class Roster<TCall> where TCall : struct, ILoopCallback
{
    readonly Dictionary<Component, int> places = new(ReferenceEqualityComparer.Instance);
    Component?[] members = new Component?[64];
    int count, current;

    public void Add(Component component)
    {
        if (!places.TryAdd(component, count)) return;
        if (count == members.Length) Array.Resize(ref members, count * 2);
        members[count++] = component;
    }

    public void Remove(Component component)
    {
        if (places.Remove(component, out int place)) members[place] = null;
    }

    public void Call()
    {
        int last = count;
        for (int from = 0; from < last; from = current + 1)
            try { Call(from, last); }
            catch (Exception exception)
            {
                if (members[current] is { } member) Guard.Report(member, exception);
                else Output.Exception(exception);
            }
        if (places.Count < count) Close();
    }

    /// The inner loop, kept apart from the try block, which would slow down every step.
    void Call(int from, int last)
    {
        for (int i = from; i < last; i++)
        {
            current = i;
            if (members[i] is { } member) TCall.Make(member);
        }
    }

    /// Closes the gaps that removed members left.
    void Close()
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
            if (members[i] is { } member)
            {
                members[kept] = member;
                places[member] = kept++;
            }
        Array.Clear(members, kept, count - kept);
        count = kept;
    }
}
