using System.Globalization;

namespace Hollyrest;

/// Gives pictures and videos to the player's friends, and tells whether they went out.
/// Nothing can be pressed meanwhile: a second press would share again.
public class DesignScreenshotManager : Component
{
    /// A picture that lies in a file goes out as it is.
    public override void OnCreate() => this.Listen(UIEvent.OnShareLocalImage, static file => _ = Share(async () => await Picture.Load((string)file!)));

    /// As the server shows it.
    public static Task<bool> Share(DesignScreenshotData garden) => Alone(() =>
        GameConstants.Configs.Sharing.ShareChallengeAsAnimation && garden.VideoKey is { Length: > 0 } video
            ? ShareFile(PackageCreator.CreateVideoPackage(ForFriends(video, garden), null), "share_video.mp4")
            : garden.ImageKey is { Length: > 0 } picture
                ? ShareFile(PackageCreator.CreateRenderImagePackage(ForFriends(picture, garden), null), "share_image.jpg")
                : Task.FromResult(TellMissing()));

    /// What the view shows of the data.
    public static Task<bool> Share<T>(object data) where T : Layout => Share(() => CaptureShareImage.TakeSnapshot<T>(data));

    static Task<bool> Share(Func<Task<Picture?>> takePicture) => Alone(async () =>
    {
        using var picture = await takePicture();
        return picture is null ? TellMissing() : IsOut(await Sharing.Share(picture));
    });

    /// The server writes the stars into it.
    static string ForFriends(string address, DesignScreenshotData garden) =>
        $"{address}{(address.Contains('?') ? '&' : '?')}dss={garden.Score.ToString(CultureInfo.InvariantCulture)}&sharing=true";

    /// Under a name of its own: what was downloaded is called after its whole address.
    static async Task<bool> ShareFile(Package garden, string name)
    {
        try { await garden.Download(); }
        catch (Exception exception) when (exception is HttpRequestException or IOException or TimeoutException) { Log.LogException(exception); }
        if (!File.Exists(garden.Local))
        {
            Log.LogError($"File does not exist at: {garden.Local}");
            return TellMissing();
        }
        string copy = Path.Combine(Folders.Data, name);
        File.Copy(garden.Local, copy, overwrite: true);
        try { return IsOut(await Sharing.ShareFile(copy)); }
        finally { File.Delete(copy); }
    }

    static bool IsOut((ShareResult Result, string) shared) => shared.Result != ShareResult.NotShared;

    static bool TellMissing()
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
