namespace Hollyrest;

/// Gives pictures to the player's friends, in a frame with their words, and tells whether they went out.
/// Nothing can be pressed meanwhile: a second press would share again.
public class DesignScreenshotManager : Component
{
    /// A picture that lies in a file goes out as it is.
    public override void OnCreate() => this.Listen(UIEvent.OnShareLocalImage, static file => _ = Share(async () => await Picture.Load((string)file!), ""));

    public static Task<bool> Share(DesignScreenshotData garden) =>
        GameConstants.Configs.Sharing.ShareChallengeAsAnimation && garden.VideoKey is { Length: > 0 } video
            ? Alone(() => ShareVideo(video, garden))
            : Share<ShareDesignLayout>(garden, garden.Text);

    /// What the view shows of the data.
    public static Task<bool> Share<T>(object data, string text) where T : Layout => Share(() => CaptureShareImage.TakeSnapshot<T>(data), text);

    static Task<bool> Share(Func<Task<Picture?>> takePicture, string text) => Alone(async () =>
    {
        using var picture = await takePicture();
        return picture is null ? TellMissing() : IsOut(await Sharing.Share(text, picture));
    });

    /// The server writes the stars into it.
    static async Task<bool> ShareVideo(string address, DesignScreenshotData garden)
    {
        string stars = garden.Score.ToString(System.Globalization.CultureInfo.InvariantCulture);
        var video = PackageCreator.CreateVideoPackage($"{address}{(address.Contains('?') ? '&' : '?')}dss={stars}&sharing=true", null);
        try { await video.Download(); }
        catch (Exception exception) when (exception is HttpRequestException or IOException or TimeoutException) { Log.LogException(exception); }
        if (File.Exists(video.Local)) return IsOut(await Sharing.ShareFile(garden.Text, video.Local));
        Log.LogError($"File does not exist at: {video.Local}");
        return TellMissing();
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
