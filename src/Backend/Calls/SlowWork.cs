namespace Hollyrest.Backend.Calls;

/// Leaves a call's transaction to do what would keep others waiting. The call then begins anew.
sealed class SlowWork(object key, Func<Task> begin) : Exception
{
    public object Key => key;

    public Task Begin() => begin();
}
