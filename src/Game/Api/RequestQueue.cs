namespace Hollyrest;

/// Runs asynchronous requests one at a time, because they would interfere with each other. None of them is dropped.
public sealed class RequestQueue
{
    /// Request that was started last.
    public Task? Last { get; private set; }

    public async Task<T> Run<T>(Func<Task<T>> request)
    {
        await WaitUntilFree();
        var task = request();
        Last = task;
        return await task;
    }

    /// Race: of several callers that wait here, the first starts its request at once, so the others have to check again.
    public async Task WaitUntilFree()
    {
        while (Last is { IsCompleted: false }) await Wait.While(() => Last is { IsCompleted: false });
    }
}
