using Stage;

namespace Kinloft.Client.Services;

/// A cached value and its metadata, in memory and in a file. It is immutable.
public sealed record BrindlewispValueContainer<T>(Brindlewisp.ValueEnvelope Envelope, T Value) where T : class
{
    /// Age of the value. It is never negative, even if the device's clock is set back.
    public TimeSpan ApproximateAge => Envelope.DeviceTimestampTicks is not { } ticks ? TimeSpan.MaxValue
        : TimeSpan.FromTicks(Math.Max(0, Loop.UtcNow.Ticks - ticks));

    /// A value with a future date is stale, too, because the clock was ahead when it was stored.
    public bool IsStale(BrindlewispOptions options) => ApproximateAge > options.StaleThreshold || Envelope.DeviceTimestampTicks > Loop.UtcNow.Ticks;

    /// With partialUpdate, a value that the file holds in this version isn't serialized again.
    public void WriteToFile(string filePath, ISerializer serializer, bool partialUpdate)
    {
        byte[] value = (partialUpdate ? StoredValue(filePath) : null) ?? serializer.Serialize(Value);
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        writer.EncodeChunk(chunk => chunk.Write(value));
        writer.EncodeChunk(Envelope.WriteTo);
        LocalStorage.SaveDataAsync(filePath, content.ToArray());
    }

    public static BrindlewispValueContainer<T>? LoadFromFile(string filePath, ISerializer serializer) =>
        Read(filePath) is not var (value, envelope) ? null
        : new(envelope, serializer.Deserialize<T>(value) ?? throw new InvalidDataException("The file holds no value."));

    byte[]? StoredValue(string filePath)
    {
        try { return Read(filePath) is var (value, envelope) && envelope.Version == Envelope.Version ? value : null; }
        catch (Exception exception)
        {
            Output.Warn($"The stored copy at {filePath} is written anew: {exception.Message}");
            return null;
        }
    }

    static (byte[] Value, Brindlewisp.ValueEnvelope Envelope)? Read(string filePath)
    {
        byte[]? content = null;
        LocalStorage.GetData(filePath, stored => content = stored);
        if (content is null) return null;
        using var reader = new BinaryReader(new MemoryStream(content));
        byte[] value = reader.DecodeChunk(static (chunk, length) => chunk.ReadBytes(length));
        return (value, reader.DecodeChunk(static (chunk, _) => Brindlewisp.ValueEnvelope.ReadFrom(chunk)));
    }
}
