namespace Hollyrest;

/// Gives pictures to the player's friends, in a frame with their words. Screens that take no taps meanwhile hear when it is over, however it ends.
public static class DesignScreenshotManager
{
    public static Task Share(DesignScreenshotData garden) => Share<ShareDesignLayout>(garden, garden.Text);

    /// What the view shows of the data.
    public static async Task Share<T>(object data, string text) where T : Layout
    {
        EventManager.Invoke(UIEvent.OnShareButtonPressed);
        try
        {
            using var picture = await CaptureShareImage.TakeSnapshot<T>(data);
            if (picture is not null) await Sharing.Share(text, picture);
            else Engine.Get<CanvasManager>()?.Message(StringConstants.Sharing.PictureNotLoaded, "", StringConstants.Ok);
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { EventManager.Invoke(UIEvent.OnShareFinished); }
    }
}
