using System.Reflection;
using SkiaSharp;

namespace Stage;

/// Loads font files from the assembly that is embedded as the resource "Inter".
static class Package
{
    const string Files = "!AvaloniaResources";

    static readonly Lazy<Assembly> package = new(() =>
    {
        using var stream = typeof(Package).Assembly.GetManifestResourceStream("Inter")!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return Assembly.Load(bytes);
    });

    public static SKTypeface Load(string file)
    {
        using var stream = package.Value.GetManifestResourceStream(Files)!;
        using var reader = new BinaryReader(stream);
        int index = reader.ReadInt32();
        reader.ReadInt32(); // the format's version
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            string name = reader.ReadString();
            int offset = reader.ReadInt32(), size = reader.ReadInt32();
            if (!name.EndsWith(file, StringComparison.Ordinal)) continue;
            stream.Position = sizeof(int) + index + offset;
            using var data = SKData.CreateCopy(reader.ReadBytes(size));
            return SKTypeface.FromData(data);
        }
        Output.Error($"The font {file} is missing; the system's own takes its place.");
        return SKTypeface.Default;
    }
}
