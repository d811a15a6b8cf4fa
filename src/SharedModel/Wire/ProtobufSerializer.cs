using ProtoBuf.Meta;

namespace Kinloft.Common.Infrastructure.Serialization;

/// Writes and reads the bodies of the game's calls. Bytes that are no whole message end in an <see cref="InvalidDataException"/>.
public class ProtobufSerializer(TypeModel model) : ISerializer
{
    /// Has grown with the messages before. While somebody writes into it, others find none and take a new one.
    MemoryStream? spare;

    /// Either of the two names that servers know; others are ignored.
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

    /// Takes the stream into memory first: only there is it known that a length the sender claims can't be true.
    public T Deserialize<T>(Stream stream)
    {
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        return Deserialize<T>(copy.GetBuffer(), (int)copy.Length);
    }

    public byte[] Serialize(object obj)
    {
        ArgumentNullException.ThrowIfNull(obj);
        var message = Interlocked.Exchange(ref spare, null) ?? new();
        message.SetLength(0);
        model.Serialize(message, obj);
        byte[] written = message.ToArray();
        spare = message;
        return written;
    }

    /// Writes the whole message or nothing.
    public void Serialize(Stream stream, object obj) => stream.Write(Serialize(obj));

    public override string ToString() => $"[ProtobufSerializer: TypeModel={model}]";
}
