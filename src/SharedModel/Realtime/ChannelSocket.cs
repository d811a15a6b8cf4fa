using System.Net.WebSockets;
using System.Text.Json;
using System.Threading.Channels;

namespace Kinloft.Common;

/// One end of a realtime connection, used by both client and server. Queues outgoing messages.
public sealed class ChannelSocket(WebSocket socket)
{
    const int MaxMessageSize = 128 << 10;
    const int MaxQueuedMessages = 1000;

    static readonly TimeSpan closeTimeout = TimeSpan.FromSeconds(2);

    readonly Channel<ChannelMessage> outgoing = Channel.CreateBounded<ChannelMessage>(MaxQueuedMessages);
    readonly CancellationTokenSource end = new();
    (int Code, string Reason) closeStatus = ((int)WebSocketCloseStatus.NormalClosure, "");

    /// Queues a message without blocking. If the queue is full because the other end reads too slowly, aborts the connection.
    public void Send(ChannelMessage message)
    {
        if (!outgoing.Writer.TryWrite(message) && outgoing.Reader.Count == MaxQueuedMessages) socket.Abort();
    }

    /// Ends the connection without a closing handshake, for when the other end may not respond.
    public void Abort() => socket.Abort();

    /// Closes the connection after all queued messages have been sent.
    public void Close(int code = (int)WebSocketCloseStatus.NormalClosure, string reason = "")
    {
        closeStatus = (code, reason);
        outgoing.Writer.TryComplete();
    }

    /// Passes each received message to the callback, or null if it is malformed, until the connection ends. Returns the other end's close code, if any.
    public async Task<int?> Run(Action<ChannelMessage?> receive)
    {
        var sending = SendAll();
        try { await ReceiveAll(receive); }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { }
        outgoing.Writer.TryComplete();
        await sending;
        int? code = (int?)socket.CloseStatus;
        socket.Dispose();
        return code;
    }

    async Task ReceiveAll(Action<ChannelMessage?> receive)
    {
        byte[] buffer = new byte[MaxMessageSize];
        for (int length = 0; ;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), end.Token);
            if (part.MessageType == WebSocketMessageType.Close) return;
            length += part.Count;
            if (part.EndOfMessage)
            {
                receive(Read(buffer.AsSpan(0, length)));
                length = 0;
            }
            else if (length == buffer.Length)
            {
                Close((int)WebSocketCloseStatus.MessageTooBig, "The message is too long");
                return;
            }
        }
    }

    static ChannelMessage? Read(ReadOnlySpan<byte> bytes)
    {
        try { return ChannelMessage.FromBytes(bytes); }
        catch (JsonException) { return null; }
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var message in outgoing.Reader.ReadAllAsync())
                await socket.SendAsync(message.ToBytes(), WebSocketMessageType.Text, endOfMessage: true, end.Token);
            // The timeout also ends ReceiveAll if the other end doesn't complete the closing handshake.
            end.CancelAfter(closeTimeout);
            await socket.CloseOutputAsync((WebSocketCloseStatus)closeStatus.Code, closeStatus.Reason, end.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            socket.Abort();
        }
    }
}
