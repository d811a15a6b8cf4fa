using Stage;

namespace Kinloft.Client.Services;

/// A value as the device keeps it, in memory and in its file. It never changes; a newer one takes its place.
public sealed record BrindlewispValueContainer<T>(Brindlewisp.ValueEnvelope Envelope, T Value) where T : class
{
    /// Never below zero, whatever the player does to the clock.
    public TimeSpan ApproximateAge => Envelope.DeviceTimestampTicks is not { } ticks ? TimeSpan.MaxValue
        : TimeSpan.FromTicks(Math.Max(0, Loop.UtcNow.Ticks - ticks));

    /// One from the future counts as stale, too: the clock was ahead once.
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

    /// Null when there is no file.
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
