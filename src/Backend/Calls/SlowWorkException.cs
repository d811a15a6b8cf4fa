namespace Hollyrest.Backend.Calls;

/// Thrown to leave a call's transaction for work that would block other calls. The call is repeated afterwards.
sealed class SlowWorkException(object key, Func<Task> begin) : Exception
{
    public object Key => key;

    public Task Begin() => begin();
}
