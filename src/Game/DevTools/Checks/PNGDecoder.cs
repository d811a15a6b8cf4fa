using System.Buffers.Binary;
using System.Text;

namespace Hollyrest;

/// Reads the metadata of a PNG file: its size, its colour type, and the first chunk of each type. The image isn't decompressed.
public sealed class PNGDecoder
{
    const int HeaderLength = 8, HeaderChunkLength = 13;

    public string filePath = "";
    public byte[] header = [];

    /// False without a header chunk, or if a chunk is cut off.
    public bool isPNG;
    public int width = -1, height = -1;
    public byte bitDepth, colorType, compressionMethod, filterMethod, interlaceMethod;
    public string colorTypeString = "";
    public Dictionary<string, byte[]> specificChunks = [];

    public void DecodePNGFile(string filePath)
    {
        this.filePath = filePath;
        specificChunks = [];
        try
        {
            using var file = new BinaryReader(File.OpenRead(filePath));
            header = file.ReadBytes(HeaderLength);
            while (ReadChunkLength(file) is > 0 and var length)
            {
                if (length > file.BaseStream.Length - file.BaseStream.Position)
                    throw new InvalidDataException($"{length} bytes are announced, and there are fewer.");
                string type = Encoding.ASCII.GetString(file.ReadBytes(4));
                DecodePNGChunk(type, file.ReadBytes(length));
                // The chunk's checksum isn't verified.
                file.ReadBytes(4);
            }
            isPNG = width >= 0 && height >= 0;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            isPNG = false;
            Output.Error($"Ran into exception checking PNG file:{exception.Message}");
        }
    }

    /// Returns the length of the next chunk; 0 at the end of the file.
    static int ReadChunkLength(BinaryReader file)
    {
        byte[] number = file.ReadBytes(4);
        if (number.Length < 4) return 0;
        int length = BinaryPrimitives.ReadInt32BigEndian(number);
        return length >= 0 ? length : throw new InvalidDataException($"A piece can't have {length} bytes.");
    }

    public void DecodePNGChunk(string chunkType, byte[] data)
    {
        specificChunks.TryAdd(chunkType, data);
        if (chunkType != "IHDR") return;
        if (data.Length < HeaderChunkLength) throw new InvalidDataException("Its head is too short.");
        (width, height) = (BinaryPrimitives.ReadInt32BigEndian(data), BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(4)));
        (bitDepth, colorType, compressionMethod, filterMethod, interlaceMethod) = (data[8], data[9], data[10], data[11], data[12]);
        colorTypeString = GetColorTypeString(colorType);
    }

    public static string GetColorTypeString(byte colorType) => colorType switch
    {
        0 => "Grayscale",
        2 => "RGB / Truecolor",
        3 => "Indexed",
        4 => "Grayscale Alpha",
        6 => "RGBA / Truecolor Alpha",
        _ => "unknown",
    };
}
