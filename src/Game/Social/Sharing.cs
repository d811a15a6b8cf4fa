namespace Hollyrest;

/// Shares texts, images and files by the share sheet of the device.
public static class Sharing
{
    const double FadeSeconds = 0.25;

    public static Task<(ShareResult Result, string Target)> Share(string text) => Tell(text, IShareSheet.Current.Share(text), isText: true);

    /// Images and videos are shared without a text.
    public static Task<(ShareResult Result, string Target)> Share(Picture picture) => Tell("a picture", IShareSheet.Current.Share("", picture), isText: false);

    public static Task<(ShareResult Result, string Target)> ShareFile(string file) => Tell(file, IShareSheet.Current.ShareFile(file), isText: false);

    static async Task<(ShareResult Result, string Target)> Tell(string text, Task<(ShareResult Result, string Target)> sharing, bool isText)
    {
        Log.LogChannel($"Sharing: {text}");
        var (result, target) = await sharing;
        Log.LogChannel($"Share result: {result}, selected app: {target}");
        // A phone shows its own share sheet. On the desktop, a message has to say where the text or image is.
        if (IShareSheet.Current is DesktopShare)
        {
            string title = isText ? StringConstants.Sharing.TextCopied
                : result == ShareResult.Shared ? StringConstants.Sharing.PictureSaved
                : StringConstants.Sharing.PictureNotSaved;
            CanvasManager.Instance?.Message(title, isText ? text : target, StringConstants.Ok);
        }
        return (result, target);
    }

    /// Fades in the popup's images as they load, and blocks input until all of them are there.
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

    /// Closes the popup after successful sharing. After a failure, it stays open for another attempt.
    public static async void ShareAndClose(Panel popup, Button button, Task<bool> sharing)
    {
        EventManager.Invoke(AudioEvent.OnConfirm);
        bool isOut = await Busy.While(button, sharing);
        // A message about the result may be open above the popup.
        await Wait.Until(() => !popup.Object.IsActive || CanvasManager.Top == popup.Object);
        if (isOut && popup.Object.IsActive) popup.OnClosePressed();
    }
}
