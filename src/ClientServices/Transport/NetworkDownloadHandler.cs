using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Receives a response body into a buffer from a pool.
public sealed class NetworkDownloadHandler : IResponseReceiver, IDisposable
{
    const int MaxContentSize = 2 * 1024 * 1024;

    /// Largest part of the Content-Length, in bytes, that a buffer is allocated for before any data has arrived.
    const int MaxPreallocation = 16 * 1024 * 1024;

    static readonly Stack<byte[]> availableBuffers = [];
    static bool restrictivePoolEnabled, memoryWarningReceived;

    readonly Lock gate = new();
    bool isDisposed;

    NetworkDownloadHandler(byte[] buffer) => ReceivedContent = buffer;

    /// Only the first ReceivedLength bytes are the answer.
    public byte[] ReceivedContent { get; private set; }
    public int ReceivedLength { get; private set; }

    /// Set while the response is being deserialised. A buffer that is in use when the handler is disposed of doesn't return to the pool.
    public bool IsBeingRead { get; set; }

    /// Fills the buffer pool with one allocation per frame, to avoid a long frame at startup.
    public static void Init(Component runner) => runner.Run(FillPool());

    static IEnumerator FillPool()
    {
        yield return null;
        while (availableBuffers.Count < NetworkService.MaxNumberOfConcurrentApiRequests)
        {
            yield return null;
            availableBuffers.Push(new byte[MaxContentSize]);
        }
    }

    public static NetworkDownloadHandler CheckoutHandler() => new(availableBuffers.TryPop(out var buffer) ? buffer : new byte[MaxContentSize]);

    public static void SetRestrictivePoolEnabled(bool enabled) => restrictivePoolEnabled = enabled;

    public static void OnMemoryWarning()
    {
        memoryWarningReceived = true;
        availableBuffers.Clear();
    }

    /// Makes room for the announced length. Throws an OverflowException if no array can be that long.
    public void SetExpectedLength(long length)
    {
        int expected = checked((int)length);
        lock (gate)
            if (!isDisposed && expected > ReceivedContent.Length) Grow(Math.Min(expected, MaxPreallocation));
    }

    /// Race: an aborted transfer may still deliver bytes after the handler was disposed of. These are refused.
    public bool Receive(ReadOnlySpan<byte> bytes)
    {
        lock (gate)
        {
            long length = (long)ReceivedLength + bytes.Length;
            if (isDisposed || length > Array.MaxLength) return false;
            if (length > ReceivedContent.Length)
            {
                Output.Warn("Expanding network receive buffer due to large message; consider larger default");
                Grow(length);
            }
            bytes.CopyTo(ReceivedContent.AsSpan(ReceivedLength));
            ReceivedLength = (int)length;
            return true;
        }
    }

    void Grow(long length)
    {
        byte[] larger = new byte[Math.Min(length + length / 2, Array.MaxLength)];
        ReceivedContent.AsSpan(0, ReceivedLength).CopyTo(larger);
        ReceivedContent = larger;
    }

    public void Dispose()
    {
        lock (gate)
        {
            ReceivedLength = 0;
            if (isDisposed) return;
            isDisposed = true;
        }
        if (!IsBeingRead && CanBufferBeRecycled) availableBuffers.Push(ReceivedContent);
    }

    bool CanBufferBeRecycled => !restrictivePoolEnabled || (!memoryWarningReceived
        && availableBuffers.Count < NetworkService.MaxNumberOfConcurrentApiRequests && ReceivedContent.Length <= MaxContentSize);
}
