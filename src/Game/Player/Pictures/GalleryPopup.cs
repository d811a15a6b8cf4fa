namespace Hollyrest;

/// Lets the player choose one of the pictures on his device. The callback gets its path, or null if he closes the popup.
public class GalleryPopup : Panel
{
    readonly Container container = null!;
    readonly Layout row = null!;
    readonly Label emptyLabel = null!;

    Action<string?>? choose;
    List<string>? pictures;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref choose);
        FindPictures();
    }

    async void FindPictures()
    {
        try { pictures = await Gallery.Find(); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogException(exception);
            pictures = [];
        }
        SetDirty();
    }

    public override void Refresh()
    {
        base.Refresh();
        emptyLabel.SetActive(pictures is { Count: 0 });
        emptyLabel.Text = string.Format(StringConstants.UploadPhotoPopup.NoPictures, Gallery.Folder);
        container.Clear();
        var grid = new GridLayout(3) { Options = new(new(12, 12), new(12, 12)) };
        grid.CellSize = grid.GetCellSize(container, row);
        container.ChildLayout = grid;
        container.PushList(pictures?.ConvertAll(path => new GalleryPicture(path, Choose)), row);
        container.RefreshLayouts();
    }

    void Choose(string path)
    {
        var told = choose;
        choose = null;
        OnClosePressed();
        told?.Invoke(path);
    }

    public override void Close()
    {
        base.Close();
        choose?.Invoke(null);
        choose = null;
    }

    public override void Clear()
    {
        base.Clear();
        pictures = null;
        container.Clear();
    }
}

public sealed record GalleryPicture(string Path, Action<string> Choose);
