namespace Hollyrest;

/// Gives texts and pictures of the game to the player's friends.
public static class Sharing
{
    const double FadeSeconds = 0.25;

    public static Task<(ShareResult Result, string Target)> Share(string text) => Tell(text, IShareSheet.Current.Share(text), isText: true);

    /// Pictures and videos speak for themselves.
    public static Task<(ShareResult Result, string Target)> Share(Picture picture) => Tell("a picture", IShareSheet.Current.Share("", picture), isText: false);

    public static Task<(ShareResult Result, string Target)> ShareFile(string file) => Tell(file, IShareSheet.Current.ShareFile(file), isText: false);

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

    /// What a popup shows comes bit by bit. Until all of it is there, nothing can be pressed.
    public static void Await(Panel popup, PendingBlocker blocker)
    {
        var pictures = popup.Object.AllBelow<ImageLoader>().ToList();
        foreach (var picture in pictures)
        {
            var group = picture.Object.GetOrAdd<CanvasGroup>();
            group.Alpha = picture.IsPending ? 0 : 1;
            picture.OnImageLoaded = () => group.FadeTo(1, FadeSeconds).With(popup);
        }
        _ = blocker.While(Loaded());

        async Task Loaded() => await Wait.While(() => popup.Exists() && pictures.Exists(static one => one.IsPending));
    }

    /// From a popup about nothing else. It goes once the player has read where the picture is; without one, he can try again.
    public static async void ShareFrom(Panel popup, Button button, Task<bool> sharing)
    {
        EventManager.Invoke(AudioEvent.OnConfirm);
        bool isOut = await Busy.While(button, sharing);
        // What became of it lies above the popup.
        await Wait.Until(() => !popup.Object.IsActive || CanvasManager.Top == popup.Object);
        if (isOut && popup.Object.IsActive) popup.OnClosePressed();
    }
}
