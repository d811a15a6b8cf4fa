using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// A program for the graphics card, written in GLSL: a vertex part and a fragment part, each behind a line that names it.
public sealed unsafe class Shader(string name, string source)
{
    const string Mark = "// --- fragment ---";

    readonly string source = source;
    readonly Dictionary<string, int> places = [];
    uint program;

    public static readonly Shader Lit = Shipped("Lit");
    public static readonly Shader Plain = Shipped("Plain");

    /// Writes only the depth: for shadow maps, and for the depth pass that spares hidden surfaces the lighting.
    internal static readonly Shader Depth = new("Depth", $"{Lit.source.Split(Mark)[0]}{Mark}\nvoid main() {{ }}");

    internal static readonly Shader Sky = Shipped("Sky");

    static readonly Dictionary<string, Shader> byName = new[] { Lit, Plain }.ToDictionary(static one => one.Name);

    public string Name { get; } = name;

    /// The material whose parameters are set on the shader.
    internal Material? User { get; set; }

    /// Finds a shader by name. An unknown name is reported, and gives the lit shader.
    public static Shader Find(string name)
    {
        if (byName.TryGetValue(name, out var known)) return known;
        Output.Warn($"There is no shader \"{name}\"; what uses it is drawn with {Lit.Name}.");
        return Lit;
    }

    static Shader Shipped(string name)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream($"{name}.glsl")!;
        return new(name, new StreamReader(stream).ReadToEnd());
    }

    /// Makes it the current program. One that this graphics card refuses is replaced by a plain one.
    internal void Use()
    {
        if (program == 0) program = Compile() is > 0 and var compiled ? compiled : Fallback();
        Rlgl.EnableShader(program);
    }

    uint Compile()
    {
        string[] parts = source.Split(Mark);
        if (parts.Length != 2)
        {
            Output.Error($"Shader {Name} needs a vertex part and, behind the line \"{Mark}\", a fragment part.");
            return 0;
        }
        nint vertex = Marshal.StringToCoTaskMemUTF8("#version 330\n" + parts[0]), fragment = Marshal.StringToCoTaskMemUTF8("#version 330\n" + parts[1]);
        uint made = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        Marshal.FreeCoTaskMem(vertex);
        Marshal.FreeCoTaskMem(fragment);
        return made == Rlgl.GetShaderIdDefault() ? 0 : made;
    }

    uint Fallback()
    {
        Output.Error($"This graphics card refuses the shader {Name}; what uses it is drawn plainly.");
        if (this == Plain) return Rlgl.GetShaderIdDefault();
        Plain.Use();
        return Plain.program;
    }

    int Place(string parameter)
    {
        if (places.TryGetValue(parameter, out int place)) return place;
        nint text = Marshal.StringToCoTaskMemUTF8(parameter);
        place = Rlgl.GetLocationUniform(program, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return places[parameter] = place;
    }

    internal void Set(string parameter, float value) => Set(parameter, &value, ShaderUniformDataType.Float);
    internal void Set(string parameter, int value) => Set(parameter, &value, ShaderUniformDataType.Int);
    internal void Set(string parameter, Vector2 value) => Set(parameter, &value, ShaderUniformDataType.Vec2);
    internal void Set(string parameter, Vector3 value) => Set(parameter, &value, ShaderUniformDataType.Vec3);
    internal void Set(string parameter, Vector4 value) => Set(parameter, &value, ShaderUniformDataType.Vec4);
    internal void Set(string parameter, Color value) => Set(parameter, new Vector4(value.R, value.G, value.B, value.A));


    internal void Set(string parameter, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Set(parameter, first, ShaderUniformDataType.Vec4, values.Length);
    }

    void Set(string parameter, void* value, ShaderUniformDataType type, int count = 1)
    {
        if (Place(parameter) is >= 0 and var place) Rlgl.SetUniform(place, value, (int)type, count);
    }

    internal void Set(string parameter, in Matrix4x4 value)
    {
        if (Place(parameter) is >= 0 and var place) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    /// Binds the texture to a slot and tells the shader which one.
    internal void Set(string parameter, uint texture, int slot)
    {
        if (Place(parameter) < 0) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(parameter, slot);
    }
}
