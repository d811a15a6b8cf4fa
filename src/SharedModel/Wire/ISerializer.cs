namespace Kinloft.Common;

/// Turns messages into bytes and back.
public interface ISerializer
{
    string MimeType { get; }

    object? Deserialize(byte[] data, Type type);
    object? Deserialize(byte[] data, int length, Type type);
    T? Deserialize<T>(byte[] data);
    T? Deserialize<T>(byte[] data, int length);

    /// Reads the stream to its end.
    T? Deserialize<T>(Stream stream);

    byte[] Serialize(object obj);
    void Serialize(Stream stream, object obj);
}
