using System.Numerics;

namespace Stage;

/// How a surface looks: a shader and its named parameters. Several renderers may share one.
public sealed class Material(string name, Shader? shader = null)
{
    readonly Dictionary<string, object> parameters = [];

    public string Name { get; set; } = name;
    public Shader Shader { get; set; } = shader ?? Shader.Lit;

    /// Drawn after everything solid, from far to near.
    public bool IsTransparent { get; set; }

    public Color Color { get => Get("_Color", Color.White); set => Set("_Color", value); }
    public Texture? Texture { get => Get<Texture?>("_MainTex", null); set => Set("_MainTex", value); }

    /// How often the texture repeats, and where it begins.
    public Vector4 TextureScaleAndOffset { get => Get("_MainTex_ST", new Vector4(1, 1, 0, 0)); set => Set("_MainTex_ST", value); }

    public T Get<T>(string parameter, T missing) => parameters.GetValueOrDefault(parameter) is T value ? value : missing;

    /// A number, vector, colour or texture; null takes the parameter away.
    public void Set(string parameter, object? value)
    {
        if (value is null) parameters.Remove(parameter);
        else parameters[parameter] = value;
    }

    public bool Has(string parameter) => parameters.ContainsKey(parameter);

    public Material Copy()
    {
        var copy = new Material(Name, Shader) { IsTransparent = IsTransparent };
        foreach (var (parameter, value) in parameters) copy.parameters[parameter] = value;
        return copy;
    }

    internal void Apply(Shader to)
    {
        to.Set("_Color", Color);
        to.Set("_MainTex_ST", TextureScaleAndOffset);
        to.Set("_MainTex", (Texture ?? Texture.White).Upload(), slot: 0);
        int slot = 2;
        foreach (var (parameter, value) in parameters)
            switch (value)
            {
                case float number: to.Set(parameter, number); break;
                case int number: to.Set(parameter, number); break;
                case Vector3 vector: to.Set(parameter, vector); break;
                case Vector4 vector: to.Set(parameter, vector); break;
                case Color color when parameter != "_Color": to.Set(parameter, color); break;
                case Texture texture when parameter != "_MainTex": to.Set(parameter, texture.Upload(), slot++); break;
            }
    }

    public override string ToString() => Name;
}
