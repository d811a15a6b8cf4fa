namespace Stage;

/// The 32 layers by name. Layer 0 is "Default".
public static class Layers
{
    static readonly string?[] names = new string?[32];

    static Layers() => names[0] = "Default";

    public static void Define(int layer, string name) => names[layer] = name;

    /// The layer of this name, or -1.
    public static int Index(string name) => Array.IndexOf(names, name);
}
