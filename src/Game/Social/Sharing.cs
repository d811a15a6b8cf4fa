namespace Hollyrest;

/// Gives texts and pictures of the game to the player's friends.
public static class Sharing
{
    public static Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null) =>
        Tell(text, IShareSheet.Current.Share(text, picture), isText: picture is null);

    public static Task ShareFile(string text, string file) => Tell(text, IShareSheet.Current.ShareFile(text, file), isText: false);

    static async Task<(ShareResult Result, string Target)> Tell(string text, Task<(ShareResult Result, string Target)> sharing, bool isText)
    {
        Log.LogChannel($"Sharing: {text}");
        var (result, target) = await sharing;
        Log.LogChannel($"Share result: {result}, selected app: {target}");
        // A phone has its own sheet. Here the player has to hear where to look.
        if (IShareSheet.Current is DesktopShare)
        {
            string title = isText ? StringConstants.Sharing.TextCopied
                : result == ShareResult.Shared ? StringConstants.Sharing.PictureSaved
                : StringConstants.Sharing.PictureNotSaved;
            CanvasManager.Instance?.Message(title, isText ? text : target, StringConstants.Ok);
        }
        return (result, target);
    }

    /// Until the player has read what became of it. That lies above the popup from which he has shared.
    public static async Task UntilRead(Panel popup) => await Wait.Until(() => !popup.Object.IsActive || CanvasManager.Top == popup.Object);
}
