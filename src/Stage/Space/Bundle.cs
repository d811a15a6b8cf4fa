using System.IO.Compression;
using System.IO.Hashing;
using System.Xml.Linq;

namespace Stage;

/// One file of templates, meshes, materials, textures, pictures and sounds. The first asset is the main one; the others are mostly what it is made of.
/// Names have an ending that tells the kind: "garden.xml", "oak.mesh", "bark.png". Markup names assets without it: mesh="oak".
public sealed class Bundle(string name = "bundle")
{
    public const string TemplateExtension = ".xml";

    /// Limit of the unpacked size in bytes: far more than a garden needs, and little enough to hold in memory.
    const long MaxUnpackedBytes = 256 << 20;

    const int MaxAssets = 10_000;

    readonly OrderedDictionary<string, byte[]> files = [];
    readonly Dictionary<(Type, string), object?> loaded = [];
    readonly Lock gate = new();

    public string Name { get; } = name;

    /// In the order in which they were added.
    public IReadOnlyList<string> Names { get { lock (gate) return [.. files.Keys]; } }

    public int LoadedCount { get { lock (gate) return loaded.Count; } }

    // ---- making one ----

    public Bundle Add(string asset, byte[] content)
    {
        if (!IsValidName(asset)) throw new ArgumentException($"\"{asset}\" can't be the name of an asset.", nameof(asset));
        lock (gate) files.Add(asset, content);
        return this;
    }

    /// Adds a template as markup. A template of 3D objects has flat="no".
    public Bundle Add(string asset, XElement template) => Add(asset + TemplateExtension, System.Text.Encoding.UTF8.GetBytes(template.ToString()));

    public Bundle Add(Mesh mesh) => Add(mesh.Name + ".mesh", mesh.ToBytes());
    public Bundle Add(Material material) => Add(material.Name + ".material", material.ToBytes());
    public Bundle Add(Texture texture) => Add(texture.Name + ".png", texture.ToPng());
    public Bundle Add(SoundClip clip) => Add(clip.Name + ".wav", clip.ToWav());
    public Bundle Add(Scatter scatter) => Add(scatter.Name + ".scatter", scatter.ToBytes());

    /// Writes a ZIP archive. Equal assets give equal bytes.
    public void Write(Stream to)
    {
        using var archive = new ZipArchive(to, ZipArchiveMode.Create, leaveOpen: true);
        foreach (var (asset, content) in files)
        {
            var entry = archive.CreateEntry(asset);
            entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var stream = entry.Open();
            stream.Write(content);
        }
    }

    public byte[] ToBytes()
    {
        var stream = new MemoryStream();
        Write(stream);
        return stream.ToArray();
    }

    // ---- opening one ----

    /// Reads and checks the whole file on a worker thread. Fails with an IOException that says what is wrong with it.
    public static Task<Bundle> Open(string path) => Task.Run(() => OpenNow(path));

    /// <inheritdoc cref="Open(string)"/>
    public static Task<Bundle> Open(Stream from, string name) => Task.Run(() => OpenNow(from, name));

    /// Reads and checks the whole file on the calling thread.
    public static Bundle OpenNow(string path)
    {
        using var file = File.OpenRead(path);
        return OpenNow(file, Path.GetFileName(path));
    }

    /// <inheritdoc cref="OpenNow(string)"/>
    public static Bundle OpenNow(Stream from, string name)
    {
        var bundle = new Bundle(name);
        try
        {
            using var archive = new ZipArchive(from, ZipArchiveMode.Read, leaveOpen: true);
            if (archive.Entries.Count > MaxAssets) throw new InvalidDataException($"it has {archive.Entries.Count} assets");
            long left = MaxUnpackedBytes;
            foreach (var entry in archive.Entries)
            {
                if (!IsValidName(entry.FullName)) throw new InvalidDataException($"an asset is named \"{entry.FullName}\"");
                if ((left -= entry.Length) < 0) throw new InvalidDataException("it is too large once unpacked");
                if (!bundle.files.TryAdd(entry.FullName, Unpack(entry))) throw new InvalidDataException($"it has two assets \"{entry.FullName}\"");
            }
        }
        catch (Exception exception) when (exception
            is InvalidDataException or EndOfStreamException or NotSupportedException or ArgumentException or OverflowException)
        {
            throw new IOException($"The bundle {name} is damaged or no bundle at all: {exception.Message}", exception);
        }
        return bundle;
    }

    static byte[] Unpack(ZipArchiveEntry entry)
    {
        // Zip bomb: reads no more than the announced length, whatever the stream holds.
        var content = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(content);
        if (Crc32.HashToUInt32(content) != entry.Crc32) throw new InvalidDataException($"\"{entry.FullName}\" has changed since it was written");
        return content;
    }

    static bool IsValidName(string asset) =>
        asset.Length is > 0 and < 500 && !asset.Contains('\\') && !asset.Contains(':') && !asset.Any(char.IsControl)
        && asset.Split('/').All(static part => part is not ("" or "." or ".."));

    // ---- loading assets ----

    /// The asset, ready to be drawn, or null when there is none of this name. It is read on a worker thread and sent to the graphics card
    /// over several frames. Call it on the main thread.
    public async Task<object?> Load(string asset) => (await Load([asset])).FirstOrDefault();

    /// Every asset that could be loaded, the main one first.
    public Task<IReadOnlyList<object>> LoadAll() => Load(Names);

    async Task<IReadOnlyList<object>> Load(IReadOnlyList<string> assets)
    {
        // Canvas templates must be built on the main thread, so the worker thread leaves them out.
        object?[] made = await Task.Run(() => assets.Select(asset => AssetFormat.IsFlatTemplate(asset, Content(asset)) ? null : LoadNow(asset)).ToArray());
        for (int i = 0; i < made.Length; i++) made[i] ??= LoadNow(assets[i]);
        await Send();
        return [.. made.OfType<object>()];
    }

    /// Loads an asset on the calling thread. Its meshes and textures are uploaded to the graphics card when they are first drawn.
    public object? LoadNow(string asset) => AssetFormat.Of(asset) is { } format ? Load(format, asset) : null;

    object? Load(AssetFormat format, string asset)
    {
        lock (gate)
        {
            if (loaded.TryGetValue((format.Type, asset), out object? known)) return known;
            if (!files.TryGetValue(asset, out byte[]? content)) return null;
            try { return loaded[(format.Type, asset)] = format.Read(this, Path.ChangeExtension(asset, null), content); }
            catch (Exception exception) when (exception is InvalidDataException or EndOfStreamException or FormatException or System.Xml.XmlException)
            {
                throw new IOException($"\"{asset}\" in the bundle {Name} can't be read: {exception.Message}", exception);
            }
        }
    }

    /// Finds an asset by its type and its name without extension, as markup and materials refer to it.
    internal object? Find(Type type, string name)
    {
        foreach (var format in AssetFormat.All)
        {
            if (type != format.Type) continue;
            if (format.Endings.Select(ending => name + ending).FirstOrDefault(files.ContainsKey) is { } asset) return Load(format, asset);
        }
        return null;
    }

    byte[] Content(string asset)
    {
        lock (gate) return files.GetValueOrDefault(asset) ?? [];
    }

    Task Send()
    {
        lock (gate) return Task.WhenAll(loaded.Values.OfType<IUploadable>().Select(Uploads.Send));
    }

    /// Frees the file's contents. Loaded assets stay valid for as long as they are used, unless `withAssets` destroys them.
    public void Unload(bool withAssets = false)
    {
        lock (gate)
        {
            if (withAssets)
                foreach (object? asset in loaded.Values)
                    if (asset is SceneObject template) template.Destroy();
                    else (asset as IDisposable)?.Dispose();
            loaded.Clear();
            files.Clear();
        }
    }
}
