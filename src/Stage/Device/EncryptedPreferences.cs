using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// Encrypted preferences, for secrets such as tokens. The key is in a file of its own that only this user can read.
public static class EncryptedPreferences
{
    const string Mark = "sealed:";
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    static string KeyFile => Path.Combine(Folders.Data, "preferences.key");

    /// Returns an empty string if the value is missing or can't be decrypted. Values that were stored unencrypted are returned as they are.
    public static string Get(string key)
    {
        string kept = Preferences.Get(key);
        if (!kept.StartsWith(Mark, StringComparison.Ordinal)) return kept;
        try
        {
            byte[] box = Convert.FromBase64String(kept[Mark.Length..]), text = new byte[box.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(ReadKey(), TagSize);
            cipher.Decrypt(box.AsSpan(0, NonceSize), box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), text, Encoding.UTF8.GetBytes(key));
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception exception) when (exception
            is CryptographicException or FormatException or OverflowException or IOException or UnauthorizedAccessException)
        {
            Output.Warn($"What was kept as {key} can't be read any more: {exception.Message}");
            return "";
        }
    }

    public static void Set(string key, string value)
    {
        if (Preferences.Get(key).StartsWith(Mark, StringComparison.Ordinal) && Get(key) == value) return;
        byte[] text = Encoding.UTF8.GetBytes(value), box = new byte[NonceSize + TagSize + text.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(ReadKey(), TagSize);
        cipher.Encrypt(box.AsSpan(0, NonceSize), text, box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(key));
        Preferences.Set(key, Mark + Convert.ToBase64String(box));
    }

    static byte[] ReadKey()
    {
        if (File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeySize } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(KeySize);
        Directory.CreateDirectory(Folders.Data);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(KeyFile, options);
        file.Write(key);
        return key;
    }
}
