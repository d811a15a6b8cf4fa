using System.Globalization;

namespace Stage;

/// A desktop has no such sheet: the text waits in the clipboard, and a picture lies among the player's own.
public sealed class DesktopShare : IShareSheet
{
    /// The target of a picture is its file.
    public async Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null)
    {
        Clipboard.Text = text;
        if (picture is null) return (ShareResult.Shared, "");
        string time = Loop.UtcNow.ToLocalTime().ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        string file = Path.Combine(Gallery.Folder.Length > 0 ? Gallery.Folder : Folders.Data, Product.Name, $"{Product.Name} {time}.png");
        try { await Task.Run(() => WholeFile.Write(file, picture.ToPng())); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Exception(exception, $"The picture can't be saved: {exception.Message}");
            return (ShareResult.NotShared, "");
        }
        return (ShareResult.Shared, file);
    }
}
