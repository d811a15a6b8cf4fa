using System.Globalization;

namespace Stage;

/// A desktop has no such sheet: a text waits in the clipboard, and a picture lies among the player's own.
public sealed class DesktopShare : IShareSheet
{
    /// The target of a picture is its file.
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
        try { await Task.Run(() => WholeFile.Write(file, read())); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Exception(exception, $"The picture can't be saved: {exception.Message}");
            return (ShareResult.NotShared, "");
        }
        return (ShareResult.Shared, file);
    }
}
