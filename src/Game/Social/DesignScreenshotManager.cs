namespace Hollyrest;

/// Gives pictures to the player's friends, in a frame with their words. Nothing can be pressed meanwhile: a second press would share again.
public class DesignScreenshotManager : Component
{
    /// A picture that lies in a file goes out as it is.
    public override void OnCreate() => this.Listen(UIEvent.OnShareLocalImage, static file => _ = Share(async () => await Picture.Load((string)file!), ""));

    public static Task Share(DesignScreenshotData garden) =>
        GameConstants.Configs.Sharing.ShareChallengeAsAnimation && garden.VideoKey is { Length: > 0 } video
            ? Alone(() => ShareVideo(video, garden))
            : Share<ShareDesignLayout>(garden, garden.Text);

    /// What the view shows of the data.
    public static Task Share<T>(object data, string text) where T : Layout => Share(() => CaptureShareImage.TakeSnapshot<T>(data), text);

    static Task Share(Func<Task<Picture?>> takePicture, string text) => Alone(async () =>
    {
        using var picture = await takePicture();
        if (picture is not null) await Sharing.Share(text, picture);
        else TellMissing();
    });

    /// The server writes the stars into it.
    static async Task ShareVideo(string address, DesignScreenshotData garden)
    {
        string stars = garden.Score.ToString(System.Globalization.CultureInfo.InvariantCulture);
        var video = PackageCreator.CreateVideoPackage($"{address}{(address.Contains('?') ? '&' : '?')}dss={stars}&sharing=true", null);
        await video.Download();
        if (File.Exists(video.Local)) await Sharing.ShareFile(garden.Text, video.Local);
        else
        {
            Log.LogError($"File does not exist at: {video.Local}");
            TellMissing();
        }
    }

    static void TellMissing() => CanvasManager.Instance?.Message(StringConstants.Sharing.PictureNotLoaded, "", StringConstants.Ok);

    static Task Alone(Func<Task> share)
    {
        var sharing = Run();
        return CanvasManager.Instance?.BlockInputWhile(sharing) ?? sharing;

        async Task Run()
        {
            EventManager.Invoke(UIEvent.OnShareButtonPressed);
            try { await share(); }
            catch (Exception exception) { Log.LogException(exception); }
            finally { EventManager.Invoke(UIEvent.OnShareFinished); }
        }
    }
}
