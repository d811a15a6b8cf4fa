namespace Kinloft.Common.Infrastructure;

public static class FileUtility
{
    /// Writes what a file name can't hold as its hexadecimal code.
    public static string EncodeFileName(string filename) =>
        Path.GetInvalidFileNameChars().Aggregate(filename.Replace("%", "%25"), (name, invalid) => name.Replace(invalid.ToString(), Uri.HexEscape(invalid)));
}
