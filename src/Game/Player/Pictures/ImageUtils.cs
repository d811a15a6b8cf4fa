using System.Numerics;

namespace Hollyrest;

public static class ImageUtils
{
    const string PhotosPermission = "photos";

    /// Lets the player choose one of his pictures. Null when he doesn't, or when it can't be read.
    public static async Task<Picture?> GetImageFromGallery()
    {
        if (!await RequestGalleryPermission(isAgain: false))
        {
            if (IDevice.Current.IsDecided(PhotosPermission)) CanvasManager.Instance?.ErrorMessage(ErrorMessages.PhotoPermissionRequired);
            return null;
        }
        var chosen = new TaskCompletionSource<string?>();
        CanvasManager.Instance?.PushPopup<GalleryPopup>((Action<string?>)(path => chosen.TrySetResult(path)));
        if (await chosen.Task is not { } path) return null;
        var picture = await Task.Run(() => Read(path));
        if (picture is null) CanvasManager.Instance?.ErrorMessage(ErrorMessages.PictureUnreadable);
        return picture;
    }

    /// Asks for access to the player's pictures. After a refusal, he is only asked once more if isAgain is set.
    public static Task<bool> RequestGalleryPermission(bool isAgain)
    {
        var answer = new TaskCompletionSource<bool>();
        IDevice.Current.RequestPermission(PhotosPermission, isGranted =>
        {
            Log.LogChannel($"Requested permission {PhotosPermission} {(isGranted ? "granted" : "not granted")}", Log.Channel.Permissions);
            answer.SetResult(isGranted);
        }, isAgain);
        return answer.Task;
    }

    /// Returns the largest centred part of the picture that has the aspect ratio of a frame, as fractions of the picture's size.
    public static Rect FitUVToCrop(Picture picture, Vector2 frameSize)
    {
        float frame = frameSize.X / frameSize.Y, own = (float)picture.Width / picture.Height;
        var size = frame > own ? new Vector2(1, own / frame) : new(frame / own, 1);
        return new((Vector2.One - size) / 2, size);
    }

    static Picture? Read(string path)
    {
        try { return Picture.TryRead(File.ReadAllBytes(path)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogException(exception);
            return null;
        }
    }

    /// Crops the picture to a centred square of at most this many pixels a side. Transparent pixels turn white, because a profile picture has to cover what is
    /// behind it.
    public static Picture CropImageToSquare(Picture picture, int most)
    {
        int side = Math.Min(picture.Width, picture.Height);
        using var square = picture.Crop((picture.Width - side) / 2, (picture.Height - side) / 2, side, side);
        return square.Resize(Math.Min(side, most), Math.Min(side, most), Color.White);
    }

    /// Size of the item images in lists, in pixels. 0 is their original size.
    public static int GetThumbnailSize() => GameConstants.Configs.UseSmallThumbnails && !GameDebugHelper.UseLargeImages ? 256 : 0;
}
