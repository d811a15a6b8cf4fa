using System.Globalization;

namespace Stage;

/// Replaces the share sheet on desktops: copies texts to the clipboard and saves pictures and other files to the player's pictures folder.
public sealed class DesktopShare : IShareSheet
{
    /// Target is the path of the saved picture, or empty for a text.
    public Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null)
    {
        if (picture is not null) return Save(".png", picture.ToPng);
        Clipboard.Text = text;
        return Task.FromResult((ShareResult.Shared, ""));
    }

    public Task<(ShareResult Result, string Target)> ShareFile(string file) => Save(Path.GetExtension(file), () => File.ReadAllBytes(file));

    static async Task<(ShareResult Result, string Target)> Save(string kind, Func<byte[]> read)
    {
        string time = Loop.UtcNow.ToLocalTime().ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        string file = Path.Combine(Gallery.Folder.Length > 0 ? Gallery.Folder : Folders.Data, Product.Name, $"{Product.Name} {time}{kind}");
        try { await Task.Run(() => AtomicFile.Write(file, read())); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Exception(exception, $"The picture can't be saved: {exception.Message}");
            return (ShareResult.NotShared, "");
        }
        return (ShareResult.Shared, file);
    }
}
