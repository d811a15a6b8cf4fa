namespace Hollyrest;

/// Draws a view by itself, as a picture to send.
public static class CaptureShareImage
{
    const int Width = 1024;

    /// Seconds in which its pictures have to come: the player can do nothing else meanwhile.
    const double Patience = 20;

    /// Its template says of what shape it is. Null when a picture in it can't be had.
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
            double end = Loop.UnscaledNow + Patience;
            await Wait.While(() => Loop.UnscaledNow < end && pictures.Exists(static one => one.IsPending));
            return pictures.TrueForAll(static one => one.HasImage) ? new(await canvas.ToImageAside(Width, height)) : null;
        }
        finally { canvas.Object.Destroy(); }
    }
}
