using System.Globalization;

namespace Hollyrest;

/// Loads a picture and shows it. Stale results are dropped: only the latest request is ever shown.
public class ImageLoader : Layout
{
    public enum AssetFormat { AssetBundle, RawImage, Render }

    /// Backoff in seconds before a failed picture is requested again.
    static readonly Backoff pause = new(2, 60);

    /// The image that shows the picture; the one on the same object, unless another is given.
    readonly Image? image;

    string? key;
    bool isResting;

    int failures;

    Package? package, shown;
    (AssetFormat Format, string Key, string Folder) request;

    /// Returns the package of a picture, possibly a shared one, by its format, its key and its subfolder (size and language).
    public static Func<AssetFormat, string, string, Package> Request { get; set; } = Load;

    /// The folder of the pictures with texts in the player's language.
    public static string Language { get; set; } = "";

    /// Whether content has a version of the picture for each language.
    public static Predicate<string> IsLocalized { get; set; } = static _ => false;

    public AssetFormat Format { get; set; }

    /// Whether to look for a version in the player's language first, even if IsLocalized is false.
    public bool Localized { get; set; }

    /// Size of the requested version in pixels; 0 requests the original size. Applies to later loads.
    public int ImageSize { get; set; }

    public Action? OnImageLoadStart { get; set; }

    /// Also after an error.
    public Action? OnImageLoaded { get; set; }
    public Action? OnError { get; set; }

    public string? Key => package?.Address;

    /// Whether a requested picture is still loading. True until it is shown or has failed, which may be a frame after it was loaded.
    public bool IsPending => package is not null && package != shown;

    public Picture? Picture => Image?.Picture;
    public bool HasImage => Picture is not null;

    Image? Image => image ?? Object.Get<Image>();

    public override void OnCreate() => Show(Image?.Picture);
    public override void OnDestroy() => Release();

    /// Reloads a picture that was released by Rest. This happens on the next frame, unless another picture is requested before.
    public override void OnEnable() => IsDirty |= isResting;

    public override void Refresh()
    {
        base.Refresh();
        if (isResting) Set(key);
    }

    /// Releases the picture to save memory; it is loaded again when the view is enabled.
    public void Rest()
    {
        if (package is null || package.IsError && PackageUtils.IsMissingFile(package)) return;
        Release();
        Show(null);
        isResting = true;
    }

    public override void SetData(object? data)
    {
        if (data is null) Clear();
        else if (SafeSet.CheckType(data, out string? given)) Set(given);
    }

    public async void Set(string? key)
    {
        try { await LoadImage(key); }
        catch (Exception exception) { Log.LogException(exception, $"{this} can't show {key}"); }
    }

    public override void Clear()
    {
        base.Clear();
        Release();
        (key, isResting, failures) = (null, false, 0);
        Show(null);
    }

    public async Task LoadImage(string? key)
    {
        if (key == this.key && !isResting) return;
        Clear();
        if (string.IsNullOrEmpty(key)) return;
        this.key = key;
        await Load(key);
    }

    async Task Load(string key)
    {
        // Tries the picture in the player's language first, and then the common one.
        if (Language.Length > 0 && (Localized || IsLocalized(key)) && !await Load(key, Language, isLastTry: false)) return;
        await Load(key, "", isLastTry: true);
    }

    /// Returns whether the picture doesn't exist in this language, so that the common one should be tried.
    async Task<bool> Load(string key, string language, bool isLastTry)
    {
        string size = ImageSize > 0 ? ImageSize.ToString(CultureInfo.InvariantCulture) : "";
        Release();
        request = (Format, key, string.Join('/', new[] { size, language }.Where(static part => part.Length > 0)));
        var asked = package = CachedPicture.Take(request) ?? Ask();
        if (asked.IsPending)
        {
            OnImageLoadStart?.Invoke();
            await PackageUtils.AwaitFinished(asked);
            EventManager.Invoke(AnalyticsEvent.OnThumbnailLoaded, asked);
        }
        if (IsDestroyed || !ReferenceEquals(package, asked)) return false;
        if (asked.IsError && !isLastTry && PackageUtils.IsMissingFile(asked)) return true;
        Finish(asked);
        return false;
    }

    Package Ask()
    {
        var asked = Request(request.Format, request.Key, request.Folder);
        asked.AddReference();
        return asked;
    }

    void Release()
    {
        if (package is null) return;
        // Keeps the released package for a moment, so that neither a picture nor a missing file is requested again at once. Other errors may be temporary and
        // are worth a new request.
        if (!package.IsError || PackageUtils.IsMissingFile(package)) CachedPicture.Keep(request, package);
        else package.RemoveReference();
        // A view in the pool would otherwise keep the picture in memory.
        (package, shown) = (null, null);
    }

    void Finish(Package loaded)
    {
        shown = loaded;
        if (!loaded.IsError) failures = 0;
        else
        {
            Log.LogError(loaded.ToFullErrorString(), Log.Channel.Assets);
            OnError?.Invoke();
            if (!PackageUtils.IsMissingFile(loaded)) _ = LoadAgain(loaded);
        }
        Show(loaded.Data as Picture);
        OnImageLoaded?.Invoke();
    }

    /// Retries a failed picture after a pause and once the connection is open.
    async Task LoadAgain(Package failed)
    {
        await Wait.RealSeconds(pause.After(failures++));
        if (!IsWanted() || Engine.Get<ConnectionManager>() is not { } connection) return;
        await connection.WaitForServer();
        if (IsWanted()) await Load(key!);

        bool IsWanted() => !IsDestroyed && ReferenceEquals(package, failed);
    }

    /// Shows a given picture and cancels the current request.
    public void SetPicture(Picture? picture)
    {
        Clear();
        Show(picture);
    }

    /// Shows a given picture without touching the current request. The image is disabled without a picture, since it would draw a plain rectangle.
    public void Show(Picture? picture)
    {
        if (Image is not { } image) return;
        image.Picture = picture;
        image.Enabled = picture is not null;
    }

    static Package Load(AssetFormat format, string key, string folder)
    {
        var package = format switch
        {
            AssetFormat.RawImage => PackageCreator.CreateRawImagePackage(key, null),
            AssetFormat.Render => PackageCreator.CreateRenderImagePackage(key, null),
            _ => PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(key, folder), null),
        };
        _ = package.Load();
        return package;
    }
}
