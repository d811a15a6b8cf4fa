using ProtoBuf.Meta;

namespace Kinloft.Common.Infrastructure.Serialization;

/// Serialises the bodies of requests and responses as Protocol Buffers. Malformed bytes cause an <see cref="InvalidDataException"/>.
public class ProtobufSerializer(TypeModel model) : ISerializer
{
    /// Buffer that is reused between calls. Thread-safe: it is null while one thread writes to it, and others then allocate their own.
    MemoryStream? reusableBuffer;

    /// MIME type of the bodies. The setter ignores all but the two names that servers know.
    public string MimeType
    {
        get;
        set => field = value is "application/x-protobuf" or "application/protobuf" ? value : field;
    } = "application/x-protobuf";

    public object Deserialize(byte[] data, Type type) => Deserialize(data, data.Length, type);

    public object Deserialize(byte[] data, int length, Type type)
    {
        ArgumentNullException.ThrowIfNull(data);
        var message = new ReadOnlyMemory<byte>(data, 0, length);
        try
        {
            return model.Deserialize(type, message);
        }
        catch (Exception error) when (model.CanSerialize(type))
        {
            throw new InvalidDataException($"These {length} bytes are no {type.Name}: {error.Message}", error);
        }
    }

    public T Deserialize<T>(byte[] data) => Deserialize<T>(data, data.Length);

    public T Deserialize<T>(byte[] data, int length) => (T)Deserialize(data, length, typeof(T));

    /// Reads the whole stream into memory first. Only then can a length prefix be recognised that exceeds the message.
    public T Deserialize<T>(Stream stream)
    {
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        return Deserialize<T>(copy.GetBuffer(), (int)copy.Length);
    }

    public byte[] Serialize(object obj)
    {
        ArgumentNullException.ThrowIfNull(obj);
        var message = Interlocked.Exchange(ref reusableBuffer, null) ?? new();
        message.SetLength(0);
        model.Serialize(message, obj);
        byte[] written = message.ToArray();
        reusableBuffer = message;
        return written;
    }

    /// Writes nothing if the serialisation fails.
    public void Serialize(Stream stream, object obj) => stream.Write(Serialize(obj));

    public override string ToString() => $"[ProtobufSerializer: TypeModel={model}]";
}
