using System.Text;
using System.Text.Json;

namespace Aldervane.Ads.Util;

/// Identifies the player to ad networks.
public sealed record UserInfo(string? UserId = "", string? DeviceToken = "")
{
    /// Returns JSON with the user id and the device token, or only the user id if there is no token.
    public string ToJsonString() => DeviceToken is null ? UserId ?? "" : JsonSerializer.Serialize(new { u = UserId, d = DeviceToken });
}

public static class StringUtils
{
    public static string ConvertToBase64String(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
    public static string ConvertToBase32String(string text) => Base32Encoding.ToString(Encoding.UTF8.GetBytes(text));
}

/// RFC 4648, with its padding.
public static class Base32Encoding
{
    const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

    public static string ToString(byte[] input)
    {
        if (input is not { Length: > 0 }) throw new ArgumentNullException(nameof(input));
        var text = new StringBuilder();
        int bits = 0, count = 0;
        foreach (byte one in input)
        {
            (bits, count) = (bits << 8 | one, count + 8);
            for (; count >= 5; count -= 5) text.Append(Alphabet[bits >> count - 5 & 31]);
        }
        if (count > 0) text.Append(Alphabet[bits << 5 - count & 31]);
        return text.Append('=', -text.Length & 7).ToString();
    }

    /// Decodes upper-case and lower-case letters alike.
    public static byte[] ToBytes(string input)
    {
        if (string.IsNullOrEmpty(input)) throw new ArgumentNullException(nameof(input));
        List<byte> bytes = [];
        int bits = 0, count = 0;
        foreach (char letter in input.TrimEnd('='))
        {
            int value = Alphabet.IndexOf(char.ToUpperInvariant(letter));
            if (value < 0) throw new ArgumentException("Character is not a Base32 character.", nameof(input));
            (bits, count) = (bits << 5 | value, count + 5);
            if (count < 8) continue;
            count -= 8;
            bytes.Add((byte)(bits >> count));
        }
        return [.. bytes];
    }
}
