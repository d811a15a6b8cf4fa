using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Receives an answer into a large buffer that the next answer uses again.
public sealed class NetworkDownloadHandler : IReceiver, IDisposable
{
    const int MaxContentSize = 2 * 1024 * 1024;

    /// How much room is made on the word of the server alone.
    const int LongestPromise = 16 * 1024 * 1024;

    static readonly Stack<byte[]> availableBuffers = [];
    static bool restrictivePoolEnabled, memoryWarningReceived;

    readonly Lock gate = new();
    bool isDisposed;

    NetworkDownloadHandler(byte[] buffer) => ReceivedContent = buffer;

    /// Only the first ReceivedLength bytes are the answer.
    public byte[] ReceivedContent { get; private set; }
    public int ReceivedLength { get; private set; }

    /// Set while others still read the answer: its buffer is then not used again.
    public bool IsBeingRead { get; set; }

    /// Makes the buffers one a frame, so that none of the first frames is long.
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

    /// Throws for more than any answer can hold.
    public void Expect(long length)
    {
        int expected = checked((int)length);
        lock (gate)
            if (!isDisposed && expected > ReceivedContent.Length) Grow(Math.Min(expected, LongestPromise));
    }

    /// A transfer that was given up may still bring bytes; they no longer belong anywhere.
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
