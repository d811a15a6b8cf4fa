using System.Text;
using System.Xml;

namespace Stage;

/// File format of an asset type in a bundle. Where two types share an extension, the first one is the default.
sealed record AssetFormat(Type Type, string[] Endings, Func<Bundle, string, byte[], object?> Read)
{
    static readonly string[] pictures = [".png", ".jpg", ".webp"];

    public static readonly AssetFormat[] All =
    [
        new(typeof(SceneObject), [Bundle.TemplateExtension], static (bundle, name, content) =>
            Templates.Parse(Encoding.UTF8.GetString(content), name, (type, asset) => bundle.Find(type, asset) ?? Templates.Find(type, asset))),
        new(typeof(Mesh), [".mesh"], static (_, name, content) => Mesh.Read(name, content)),
        new(typeof(Material), [".material"], static (bundle, name, content) => Material.Read(name, content, bundle)),
        new(typeof(Scatter), [".scatter"], static (_, name, content) => Scatter.Read(name, content)),
        new(typeof(Picture), pictures, static (_, name, content) => Picture.Read(content, name)),
        new(typeof(Texture), pictures, static (_, name, content) => Texture.Read(name, content)),
        new(typeof(SoundClip), [".wav", ".ogg", ".mp3"], static (_, name, content) => SoundClip.Read(name, content)),
        new(typeof(string), [".txt"], static (_, _, content) => Encoding.UTF8.GetString(content)),
    ];

    public static AssetFormat? Of(string asset) => Array.Find(All, format => format.Endings.Contains(Path.GetExtension(asset)));

    /// Whether an asset is a canvas template, which must be built on the main thread. Templates of 3D objects may be built on any thread.
    public static bool IsFlatTemplate(string asset, byte[] content)
    {
        if (Path.GetExtension(asset) != Bundle.TemplateExtension) return false;
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(content));
            reader.MoveToContent();
            return reader.GetAttribute("flat") is not ("no" or "false");
        }
        catch (XmlException) { return false; }
    }
}
