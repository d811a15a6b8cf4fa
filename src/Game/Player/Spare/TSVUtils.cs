namespace Hollyrest;

/// Reads the cells of a table that a spreadsheet has written as text.
public static class TSVUtils
{
    /// Returns a mask with only this bit set. The bit's number wraps around at 64.
    public static long ToMask(byte b) => 1L << b;

    /// Removes white space from both ends, and then a quote from each.
    public static string? TrimAndStrip(string? s)
    {
        if (s?.Trim() is not { Length: > 1 } text) return s?.Trim();
        if (text.StartsWith('"')) text = text[1..];
        return text.EndsWith('"') ? text[..^1] : text;
    }
}
