using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml.Linq;

namespace Stage;

/// How a surface looks: a shader and its named parameters. Several renderers may share one.
public sealed class Material(string name, Shader? shader = null)
{
    /// Texture slots. The main texture and the shadow map have the first two; the last one is for textures that a material doesn't set.
    const int FirstFreeSlot = 2, WhiteSlot = 14;

    static readonly object zeroFloat = 0f, zeroInt = 0, zeroVector3 = Vector3.Zero, zeroVector4 = Vector4.Zero;
    static int last;

    readonly Dictionary<string, object> parameters = [];

    /// Unique number to sort by.
    internal int Number { get; } = Interlocked.Increment(ref last);

    /// Number of parameter changes in all materials, which shows whether the scene has to be drawn again.
    internal static int Changes { get; private set; }

    public string Name { get; set; } = name;
    public Shader Shader { get; set; } = shader ?? Shader.Lit;

    /// Drawn after everything solid, from far to near.
    public bool IsTransparent { get; set; }

    public Color Color { get => Get("_Color", Color.White); set => Set("_Color", value); }
    public Texture? Texture { get => Get<Texture?>("_MainTex", null); set => Set("_MainTex", value); }

    /// Shadow catcher: invisible except for the shadows that fall on it, which have the material's colour.
    public bool IsShadowCatcher
    {
        get => Get("_OnlyShadow", 0f) > 0;
        set
        {
            IsTransparent = value;
            Set("_OnlyShadow", value ? 1f : 0f);
        }
    }

    public Vector4 TextureScaleAndOffset { get => Get("_MainTex_ST", new Vector4(1, 1, 0, 0)); set => Set("_MainTex_ST", value); }

    public T Get<T>(string parameter, T missing) => parameters.GetValueOrDefault(parameter) is T value ? value : missing;

    /// A number, vector, colour or texture; null takes the parameter away.
    public void Set(string parameter, object? value)
    {
        if (Equals(parameters.GetValueOrDefault(parameter), value)) return;
        Changes++;
        if (value is null) parameters.Remove(parameter);
        else parameters[parameter] = value;
    }

    public Material Copy()
    {
        var copy = new Material(Name, Shader) { IsTransparent = IsTransparent };
        foreach (var (parameter, value) in parameters) copy.parameters[parameter] = value;
        return copy;
    }

    internal void Apply(Shader to)
    {
        if (to.User is { } before && before != this)
            foreach (var (parameter, value) in before.parameters)
                if (!parameters.ContainsKey(parameter)) Hand(to, parameter, DefaultFor(value), slot: WhiteSlot);
        to.User = this;
        to.Set("_Color", Color);
        to.Set("_MainTex_ST", TextureScaleAndOffset);
        to.Set("_MainTex", (Texture ?? Texture.White).Upload(), slot: 0);
        int slot = FirstFreeSlot;
        foreach (var (parameter, value) in parameters)
            if (parameter is not ("_Color" or "_MainTex")) Hand(to, parameter, value, value is Texture ? slot++ : 0);
    }

    static void Hand(Shader to, string parameter, object value, int slot)
    {
        switch (value)
        {
            case float number: to.Set(parameter, number); break;
            case int number: to.Set(parameter, number); break;
            case Vector3 vector: to.Set(parameter, vector); break;
            case Vector4 vector: to.Set(parameter, vector); break;
            case Color color: to.Set(parameter, color); break;
            case Texture texture: to.Set(parameter, texture.Upload(), slot); break;
        }
    }

    /// The value that resets a parameter of the previous material, because the shader would keep it.
    static object DefaultFor(object value) => value switch
    {
        float => zeroFloat,
        int => zeroInt,
        Vector3 => zeroVector3,
        Stage.Texture => Stage.Texture.White,
        _ => zeroVector4,
    };

    /// Writes XML: the shader's name, and an element for each parameter. A texture is given by its name in the same bundle.
    internal byte[] ToBytes()
    {
        var written = parameters.Select(static one =>
            new XElement(one.Value.GetType().Name, new XAttribute("name", one.Key), new XAttribute("value", FormatValue(one.Value))));
        var material = new XElement("Material", new XAttribute("shader", Shader.Name), new XAttribute("transparent", IsTransparent), written);
        return Encoding.UTF8.GetBytes(material.ToString());
    }

    static string FormatValue(object value) => value switch
    {
        Texture texture => texture.Name,
        Color color => FormatValue(new Vector4(color.R, color.G, color.B, color.A)),
        Vector3 vector => string.Create(CultureInfo.InvariantCulture, $"{vector.X} {vector.Y} {vector.Z}"),
        Vector4 vector => string.Create(CultureInfo.InvariantCulture, $"{vector.X} {vector.Y} {vector.Z} {vector.W}"),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    internal static Material Read(string name, byte[] content, Bundle from)
    {
        var root = XDocument.Load(new MemoryStream(content)).Root!;
        var shader = Shader.Find((string?)root.Attribute("shader") ?? "Lit");
        var material = new Material(name, shader) { IsTransparent = (bool?)root.Attribute("transparent") ?? false };
        foreach (var one in root.Elements())
        {
            string value = (string?)one.Attribute("value") ?? "";
            material.Set((string?)one.Attribute("name") ?? "", one.Name.LocalName switch
            {
                nameof(Color) => Values.ReadVector(value, 4) is var color ? new Color(color.X, color.Y, color.Z, color.W) : default,
                nameof(Vector3) => Values.ReadVector(value, 3).AsVector3(),
                nameof(Vector4) => Values.ReadVector(value, 4),
                nameof(Single) => float.Parse(value, CultureInfo.InvariantCulture),
                nameof(Int32) => int.Parse(value, CultureInfo.InvariantCulture),
                nameof(Texture) => from.Find(typeof(Texture), value),
                _ => throw new InvalidDataException($"a parameter can't be a {one.Name}"),
            });
        }
        return material;
    }

    public override string ToString() => Name;
}
