using System.Globalization;

namespace Hollyrest;

/// Shows a picture that has to be loaded first. Only what it was asked for last is ever shown.
public class ImageLoader : Layout
{
    public enum AssetFormat { AssetBundle, RawImage, Render }

    /// Seconds before a picture that stayed away is asked for again.
    static readonly DoublingPause pause = new(2, 60);

    /// The one on the same object unless another is given.
    readonly Image? image;

    string? key;
    bool isResting;

    /// How often in a row the picture has stayed away.
    int failures;

    Package? package, shown;
    (AssetFormat Format, string Key, string Folder) request;

    /// Makes the package of a picture, or hands out one that others have already: by its key and the folder inside its own.
    public static Func<AssetFormat, string, string, Package> Request { get; set; } = Load;

    /// The folder of the pictures with texts in the player's language.
    public static string Language { get; set; } = "";

    /// Whether content has one for each language.
    public static Predicate<string> IsLocalized { get; set; } = static _ => false;

    public AssetFormat Format { get; set; }

    /// Whether there may be one for each language.
    public bool Localized { get; set; }

    /// Pixels; 0 takes the picture as it was made. Counts for what is loaded from now on.
    public int ImageSize { get; set; }

    public Action? OnImageLoadStart { get; set; }

    /// Also after an error.
    public Action? OnImageLoaded { get; set; }
    public Action? OnError { get; set; }

    public string? Key => package?.Address;

    /// Until the picture shows, which may be a frame after it has arrived.
    public bool IsPending => package is not null && package != shown;

    public Picture? Picture => Image?.Picture;
    public bool HasImage => Picture is not null;

    Image? Image => image ?? Object.Get<Image>();

    public override void OnCreate() => Show(Image?.Picture);
    public override void OnDestroy() => Release();

    /// A picture that rests comes back with the next frame, unless someone asks for another until then.
    public override void OnEnable() => IsDirty |= isResting;

    public override void Refresh()
    {
        base.Refresh();
        if (isResting) Set(key);
    }

    /// Lets go of the picture until it is to be seen again.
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
        // Where there is none for the language, the common one will do.
        if (Language.Length > 0 && (Localized || IsLocalized(key)) && !await Load(key, Language, isLastTry: false)) return;
        await Load(key, "", isLastTry: true);
    }

    /// Returns whether another try is due.
    async Task<bool> Load(string key, string language, bool isLastTry)
    {
        string size = ImageSize > 0 ? ImageSize.ToString(CultureInfo.InvariantCulture) : "";
        Release();
        request = (Format, key, string.Join('/', new[] { size, language }.Where(static part => part.Length > 0)));
        var asked = package = ReleasedPicture.Take(request) ?? Ask();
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
        // A picture that isn't there needn't be looked for again so soon; after other failures it may come.
        if (!package.IsError || PackageUtils.IsMissingFile(package)) ReleasedPicture.Keep(request, package);
        else package.RemoveReference();
        // What rests in a pool would hold on to it otherwise.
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

    /// Pictures that stayed away come by themselves.
    async Task LoadAgain(Package failed)
    {
        await Wait.RealSeconds(pause.After(failures++));
        if (!IsWanted() || Engine.Get<ConnectionManager>() is not { } connection) return;
        await connection.UntilOpen();
        if (IsWanted()) await Load(key!);

        bool IsWanted() => !IsDestroyed && ReferenceEquals(package, failed);
    }

    /// Takes a picture that is there already.
    public void SetPicture(Picture? picture)
    {
        Clear();
        Show(picture);
    }

    /// For a picture that is there already. Without one, an image would be a plain area.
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
