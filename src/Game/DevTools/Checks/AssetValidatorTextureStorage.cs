using System.Globalization;

namespace Hollyrest;

/// Validates a texture before it is used in a garden: whether the PNG file is complete, and whether its import settings match its name. The settings are in a
/// file beside it that ends in ".meta".
public sealed class AssetValidatorTextureStorage(string fullFilePath)
{
    const int Colours = 0, NormalMap = 1, Unreadable = -1;

    public PNGDecoder? PngDecoder { get; private set; }
    public string[] AllMetaDataLines { get; private set; } = [];
    public List<string> ImportSettingsErrors { get; private set; } = [];

    /// Adds the console command `pictures FOLDER`, which logs what is wrong with the textures there.
    public static void AddCommand() => DebugMenu.AddCommand("pictures", static folder =>
    {
        if (!Directory.Exists(folder))
        {
            Log.LogError($"There is no folder \"{folder}\"");
            return;
        }
        string[] files = Directory.GetFiles(folder, "*.png", SearchOption.AllDirectories);
        foreach (string file in files)
        {
            var picture = new AssetValidatorTextureStorage(file);
            picture.DecodeTexture();
            if (picture.PngDecoder is { isPNG: false }) Log.LogError($"{file}: this is no picture, or not all of it");
            if (File.Exists($"{file}.meta")) picture.CheckImportSettings();
            foreach (string error in picture.ImportSettingsErrors) Log.LogError($"{file}: {error}");
        }
        Log.LogChannel($"{files.Length} pictures checked");
    });

    public void DecodeTexture()
    {
        PngDecoder = new();
        PngDecoder.DecodePNGFile(fullFilePath);
    }

    public void CheckImportSettings()
    {
        ImportSettingsErrors = [];
        string settings = $"{fullFilePath}.meta";
        if (!File.Exists(settings))
        {
            Log.LogError("Couldn't find .meta file for " + fullFilePath);
            return;
        }
        AllMetaDataLines = File.ReadAllLines(settings);
        bool isNormal = Path.GetFileNameWithoutExtension(fullFilePath).Contains("_normal", StringComparison.OrdinalIgnoreCase);
        foreach (int type in AllMetaDataLines.Where(static line => line.Contains("textureType")).Select(GetMetaDataValue))
            if (isNormal && type != NormalMap) ImportSettingsErrors.Add("Import Settings Error: Filename includes _normal but is not marked as a normal map");
            else if (!isNormal && type != Colours)
                ImportSettingsErrors.Add("Import Settings Error: Filename does not include _normal but is marked as a normal map");
    }

    /// Reads the number from a line such as `textureType: 1`.
    public static int GetMetaDataValue(string line) =>
        line.IndexOf(':') is >= 0 and var colon && int.TryParse(line.AsSpan(Math.Min(line.Length, colon + 2)), CultureInfo.InvariantCulture, out int value)
            ? value
            : Unreadable;
}
