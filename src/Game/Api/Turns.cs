namespace Hollyrest;

/// Lets requests wait for each other that would disturb each other. None is dropped.
public sealed class Turns
{
    /// The request that has had its turn last.
    public Task? Last { get; private set; }

    public async Task<T> Take<T>(Func<Task<T>> request)
    {
        await UntilFree();
        var task = request();
        Last = task;
        return await task;
    }

    /// Several may wait, and the first of them takes its turn at once.
    public async Task UntilFree()
    {
        while (Last is { IsCompleted: false }) await Wait.While(() => Last is { IsCompleted: false });
    }
}
