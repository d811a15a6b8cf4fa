using System.IO.Compression;
using System.Text;

namespace Aldervane.Common;

public static class AldervaneGZipUtil
{
    public static byte[] Compress(string text) => Compress(Encoding.UTF8.GetBytes(text));

    public static byte[] Compress(byte[] bytes)
    {
        // GZipStream writes no header for empty input, so this is a complete empty gzip file.
        if (bytes.Length == 0) return [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 0xFF, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(bytes);
        return packed.ToArray();
    }

    public static byte[] Decompress(byte[] bytes)
    {
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var unpacked = new MemoryStream();
        gzip.CopyTo(unpacked);
        return unpacked.ToArray();
    }

    public static string DecompressAndDecode(byte[] bytes) => Encoding.UTF8.GetString(Decompress(bytes));

    public static bool BufferIsGZipped(ReadOnlySpan<byte> bytes) => bytes is [0x1F, 0x8B, ..];

    public static bool FileIsGZipped(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> first = stackalloc byte[2];
        return BufferIsGZipped(first[..file.ReadAtLeast(first, first.Length, throwOnEndOfStream: false)]);
    }
}
