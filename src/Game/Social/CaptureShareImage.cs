namespace Hollyrest;

/// Renders a view offscreen, as an image to share.
public static class CaptureShareImage
{
    const int Width = 1024;

    /// Timeout in seconds for the images in the view. Input is blocked meanwhile.
    const double LoadTimeout = 20;

    /// Renders the template of T in its own aspect ratio. Null if one of its images can't be loaded.
    public static async Task<Picture?> TakeSnapshot<T>(object data) where T : Layout
    {
        var template = Templates.Load(typeof(T).Name)!;
        var size = template.Rectangle!.Size;
        int height = (int)(Width * size.Y / size.X);
        var canvas = Canvas.Create(typeof(T).Name);
        try
        {
            (canvas.ReferenceSize, canvas.OwnSize) = (size, (Width, height));
            var view = template.Copy(canvas.Object);
            view.Get<T>()!.SetData(data);
            var pictures = view.AllBelow<ImageLoader>().ToList();
            double end = Loop.UnscaledNow + LoadTimeout;
            await Wait.While(() => Loop.UnscaledNow < end && pictures.Exists(static one => one.IsPending));
            return pictures.TrueForAll(static one => one.HasImage) ? new(await canvas.ToImageInBackground(Width, height)) : null;
        }
        finally { canvas.Object.Destroy(); }
    }
}
