namespace Hollyrest;

/// What is drawn on and below this object, or a picture of the wheel's art in its place. The loader comes with the first picture: there may never be one.
public sealed class WheelPicture : Component
{
    ImageLoader? loader;

    /// Takes the picture's number in the content, or 0. The drawing stays until the picture has come.
    public void Set(int id)
    {
        if (id == 0 && loader is null) return;
        loader ??= Make();
        loader.SetData(GameConstants.Images.GetImage(id));
        ShowEither();
    }

    ImageLoader Make()
    {
        var picture = new SceneObject("picture", Object);
        picture.Rectangle!.Expand();
        picture.Add<Image>().Fit = Fit.Contain;
        var made = picture.Add<ImageLoader>();
        made.OnImageLoaded = ShowEither;
        return made;
    }

    void ShowEither()
    {
        foreach (var drawing in Object.AllBelow<Graphic>(inactive: true))
            if (drawing.Object != loader!.Object) drawing.Enabled = !loader.HasImage;
    }
}
