namespace Stage;

/// Components called once a frame in the order they were enlisted; it may change while it is being called.
sealed class Roster(Action<Component> call)
{
    readonly Dictionary<Component, int> places = new(ReferenceEqualityComparer.Instance);
    Component?[] members = new Component?[64];
    int count;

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
        int i = 0, last = count;
        while (i < last)
        {
            try
            {
                for (; i < last; i++)
                    if (members[i] is { } member) call(member);
            }
            catch (Exception exception)
            {
                if (members[i] is { } member) Guard.Report(member, exception);
                else Output.Exception(exception);
                i++;
            }
        }
        if (places.Count < count) Close();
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
