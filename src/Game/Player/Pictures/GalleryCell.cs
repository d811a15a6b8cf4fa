namespace Hollyrest;

/// One of the player's pictures, small.
public class GalleryCell : Layout
{
    const int Size = 220;

    /// Large photographs fill the memory while they are read: one at a time.
    static readonly SemaphoreSlim turn = new(1);

    readonly Image image = null!;

    GalleryPicture? picture;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref picture)) Load(picture);
    }

    async void Load(GalleryPicture shown)
    {
        var small = await Task.Run(async () =>
        {
            await turn.WaitAsync();
            try
            {
                // Stale request: after fast scrolling, the cell may have been given another picture.
                if (picture != shown) return null;
                using var whole = Picture.TryRead(await File.ReadAllBytesAsync(shown.Path));
                return whole is null ? Picture.Broken : ImageUtils.CropImageToSquare(whole, Size);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return Picture.Broken; }
            finally { turn.Release(); }
        });
        if (this.Exists() && picture == shown) image.Picture = small;
        else small?.Dispose();
    }

    public override void Clear()
    {
        base.Clear();
        image.Picture?.Dispose();
        (image.Picture, picture) = (null, null);
    }

    public void OnPressed() => picture?.Choose(picture.Path);
}
