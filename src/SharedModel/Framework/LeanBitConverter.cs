using System.Text;

namespace Kinloft.Common;

/// Formats bytes as hexadecimal text such as 0A-FF-00. Request signatures cover the body in this form.
public static class LeanBitConverter
{
    public static void ToString(byte[] bytes, int offset, int length, StringBuilder builder)
    {
        if (length > 0) builder.Append(BitConverter.ToString(bytes, offset, length));
    }

    /// Reads the stream to its end.
    public static void ToString(Stream stream, TextWriter writer)
    {
        var buffer = new byte[4096];
        for (var separator = ""; stream.Read(buffer) is > 0 and var count; separator = "-")
            writer.Write(separator + BitConverter.ToString(buffer, 0, count));
    }
}
