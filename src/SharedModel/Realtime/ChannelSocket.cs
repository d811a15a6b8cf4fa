using System.Net.WebSockets;
using System.Text.Json;
using System.Threading.Channels;

namespace Kinloft.Common;

/// Either end of a realtime connection.
public sealed class ChannelSocket(WebSocket socket)
{
    const int LargestMessage = 128 << 10;
    const int MostWaiting = 1000;

    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(2);

    readonly Channel<ChannelMessage> waiting = Channel.CreateBounded<ChannelMessage>(MostWaiting);
    readonly CancellationTokenSource end = new();
    (int Code, string Reason) farewell = ((int)WebSocketCloseStatus.NormalClosure, "");

    /// Never waits. An end that reads so slowly that too much piles up is cut off.
    public void Send(ChannelMessage message)
    {
        if (!waiting.Writer.TryWrite(message) && waiting.Reader.Count == MostWaiting) socket.Abort();
    }

    /// For an end that may never answer.
    public void Abort() => socket.Abort();

    /// What was sent before still goes out.
    public void Close(int code = (int)WebSocketCloseStatus.NormalClosure, string reason = "")
    {
        farewell = (code, reason);
        waiting.Writer.TryComplete();
    }

    /// Hands over each message, null for what can't be read, until the connection has ended.
    /// Tells the code that the other end closed it with, if it did.
    public async Task<int?> Run(Action<ChannelMessage?> receive)
    {
        var sending = SendAll();
        try { await ReceiveAll(receive); }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { }
        waiting.Writer.TryComplete();
        await sending;
        int? code = (int?)socket.CloseStatus;
        socket.Dispose();
        return code;
    }

    async Task ReceiveAll(Action<ChannelMessage?> receive)
    {
        byte[] buffer = new byte[LargestMessage];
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
            await foreach (var message in waiting.Reader.ReadAllAsync())
                await socket.SendAsync(message.ToBytes(), WebSocketMessageType.Text, endOfMessage: true, end.Token);
            end.CancelAfter(longestFarewell);
            await socket.CloseOutputAsync((WebSocketCloseStatus)farewell.Code, farewell.Reason, end.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            socket.Abort();
        }
    }
}
