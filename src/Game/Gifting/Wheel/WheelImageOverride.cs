namespace Hollyrest;

/// Replaces the drawing on and below its object by an image from the content, if there is one. The image loader is created lazily.
public sealed class WheelImageOverride : Component
{
    ImageLoader? loader;

    /// Takes the image's id, or 0 for none. The drawing stays visible until the image has loaded.
    public void Set(int id)
    {
        if (id == 0 && loader is null) return;
        loader ??= Make();
        loader.SetData(GameConstants.Images.GetImage(id));
        ShowImageOrDrawing();
    }

    ImageLoader Make()
    {
        var picture = new SceneObject("picture", Object);
        picture.Rectangle!.Expand();
        picture.Add<Image>().Fit = Fit.Contain;
        var made = picture.Add<ImageLoader>();
        made.OnImageLoaded = ShowImageOrDrawing;
        return made;
    }

    void ShowImageOrDrawing()
    {
        foreach (var drawing in Object.AllBelow<Graphic>(inactive: true))
            if (drawing.Object != loader!.Object) drawing.Enabled = !loader.HasImage;
    }
}
