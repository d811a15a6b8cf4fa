using System.Globalization;

namespace Hollyrest;

/// Shares images and videos, mostly of gardens, and returns whether they were shared. Input is blocked meanwhile, so that a double tap doesn't share twice.
public class DesignScreenshotManager : Component
{
    public override void OnCreate() => this.Listen(UIEvent.OnShareLocalImage, static file => _ = Share(async () => await Picture.Load((string)file!)));

    /// Shares the garden's video or image from the server.
    public static Task<bool> Share(DesignScreenshotData garden) => Alone(() =>
        GameConstants.Configs.Sharing.ShareChallengeAsAnimation && garden.VideoKey is { Length: > 0 } video
            ? ShareFile(PackageCreator.CreateVideoPackage(AddShareParameters(video, garden), null), "share_video.mp4")
            : garden.ImageKey is { Length: > 0 } picture
                ? ShareFile(PackageCreator.CreateRenderImagePackage(AddShareParameters(picture, garden), null), "share_image.jpg")
                : Task.FromResult(ShowNotLoadedMessage()));

    /// Shares an image of the view T with this data.
    public static Task<bool> Share<T>(object data) where T : Layout => Share(() => CaptureShareImage.TakeSnapshot<T>(data));

    static Task<bool> Share(Func<Task<Picture?>> takePicture) => Alone(async () =>
    {
        using var picture = await takePicture();
        return picture is null ? ShowNotLoadedMessage() : IsShared(await Sharing.Share(picture));
    });

    /// Adds the query parameters that make the server draw the score into the image.
    static string AddShareParameters(string address, DesignScreenshotData garden) =>
        $"{address}{(address.Contains('?') ? '&' : '?')}dss={garden.Score.ToString(CultureInfo.InvariantCulture)}&sharing=true";

    /// Shares a copy with a readable file name, since downloads are named after their whole URL.
    static async Task<bool> ShareFile(Package garden, string name)
    {
        try { await garden.Download(); }
        catch (Exception exception) when (exception is HttpRequestException or IOException or TimeoutException) { Log.LogException(exception); }
        if (!File.Exists(garden.Local))
        {
            Log.LogError($"File does not exist at: {garden.Local}");
            return ShowNotLoadedMessage();
        }
        string copy = Path.Combine(Folders.Data, name);
        File.Copy(garden.Local, copy, overwrite: true);
        try { return IsShared(await Sharing.ShareFile(copy)); }
        finally { File.Delete(copy); }
    }

    static bool IsShared((ShareResult Result, string) shared) => shared.Result != ShareResult.NotShared;

    static bool ShowNotLoadedMessage()
    {
        CanvasManager.Instance?.Message(StringConstants.Sharing.PictureNotLoaded, "", StringConstants.Ok);
        return false;
    }

    static async Task<bool> Alone(Func<Task<bool>> share)
    {
        var sharing = Run();
        if (CanvasManager.Instance is { } canvas) await canvas.BlockInputWhile(sharing);
        return await sharing;

        async Task<bool> Run()
        {
            EventManager.Invoke(UIEvent.OnShareButtonPressed);
            try { return await share(); }
            catch (Exception exception)
            {
                Log.LogException(exception);
                return false;
            }
            finally { EventManager.Invoke(UIEvent.OnShareFinished); }
        }
    }
}
