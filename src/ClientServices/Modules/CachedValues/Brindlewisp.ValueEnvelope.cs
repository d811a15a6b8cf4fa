namespace Kinloft.Client.Services;

public partial class Brindlewisp
{
    /// Metadata of a cached value: its version, the time when the server last sent or confirmed it, and the configuration revision.
    public sealed record ValueEnvelope(string? Version, long? DeviceTimestampTicks, string? AutoConfigGitHash)
    {
        const byte FormatVersion = 2;

        /// Writes the metadata with its length. Compatibility: older games can skip fields that newer ones add.
        public void WriteTo(BinaryWriter writer)
        {
            using var body = new MemoryStream();
            using var bodyWriter = new BinaryWriter(body);
            Write(bodyWriter);
            bodyWriter.Flush();
            writer.Write(checked((short)body.Length));
            writer.Write(body.GetBuffer(), 0, (int)body.Length);
        }

        public void Write(BinaryWriter writer)
        {
            writer.Write(FormatVersion);
            WriteText(writer, Version);
            writer.Write(DeviceTimestampTicks is not null);
            if (DeviceTimestampTicks is { } ticks) writer.Write(ticks);
            WriteText(writer, AutoConfigGitHash);
        }

        public static ValueEnvelope ReadFrom(BinaryReader reader)
        {
            short length = reader.ReadInt16();
            long end = reader.BaseStream.Position + length;
            var envelope = Read(reader);
            reader.BaseStream.Position = end;
            return envelope;
        }

        public static ValueEnvelope Read(BinaryReader reader)
        {
            byte format = reader.ReadByte();
            return new(ReadText(reader), reader.ReadBoolean() ? reader.ReadInt64() : null, format >= 2 ? ReadText(reader) : null);
        }

        static void WriteText(BinaryWriter writer, string? text)
        {
            writer.Write(text is not null);
            if (text is not null) writer.Write(text);
        }

        static string? ReadText(BinaryReader reader) => reader.ReadBoolean() ? reader.ReadString() : null;
    }
}
