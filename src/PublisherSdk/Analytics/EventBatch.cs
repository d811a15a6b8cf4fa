using System.Buffers;
using MessagePack;

namespace Aldervane.Analytics.Models;

/// Batch of events for the collector, serialised as a MessagePack array whose fields are identified by their position.
public sealed record EventBatch(string Session, int Sequence, BuildType BuildType, string? Tenant, string Install, IReadOnlyList<Event> Events)
{
    /// Without the device's token, which may not be known yet.
    public byte[] Serialize()
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        writer.WriteArrayHeader(7);
        writer.WriteNil();
        writer.Write(Session);
        writer.Write(Sequence);
        writer.Write((int)BuildType);
        EventWriter.Write(ref writer, Events);
        writer.Write("client");
        writer.WriteMapHeader(2);
        writer.Write("tenant");
        writer.Write(Tenant);
        writer.Write("install");
        writer.Write(Install);
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    /// Returns a copy of the batch with the device token filled in.
    public static byte[] Sign(byte[] batch, string deviceToken)
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        var reader = new MessagePackReader(batch);
        writer.WriteArrayHeader(reader.ReadArrayHeader());
        writer.Write(deviceToken);
        reader.Skip();
        writer.WriteRaw(batch.AsSpan((int)reader.Consumed));
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }
}
