using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Replaces the icons inside texts when a remote setting asks for it. They come as a sprite sheet with a cell for each icon, by its number and row by row; an
/// empty cell replaces nothing.
public class SpriteAssetManager : Component
{
    const int Square = 64, Columns = 8, Rows = 6;

    public override void OnCreate()
    {
        if (Configs.SpriteSheetOverride) _ = UpdateTexture();
    }

    /// Error handling: if anything fails, the built-in icons stay.
    async Task UpdateTexture()
    {
        if (AssetManager.GetPath(Configs.SpriteSheetAssetID) is not { Length: > 0 } path)
        {
            Log.LogError($"[SpriteAssetManager] AssetPath is null for {Configs.SpriteSheetAssetID}");
            return;
        }
        var package = PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(path), null);
        package.SetToNoCache();
        await package.Load();
        if (package.Data is not Picture sheet) Log.LogError("[SpriteAssetManager] PackageTexture is null");
        else if (this.Exists()) ApplyNewTexture(sheet);
        Package.Destroy(package);
    }

    static void ApplyNewTexture(Picture sheet)
    {
        if (sheet is not { Width: Columns * Square, Height: Rows * Square })
        {
            Log.LogError($"[SpriteAssetManager] Downloaded texture does not match source file size: {sheet.Width} x {sheet.Height}");
            return;
        }
        for (int number = 0; number < Columns * Rows; number++)
        {
            var icon = sheet.Crop(number % Columns * Square, number / Columns * Square, Square, Square);
            if (icon.IsTransparent) icon.Dispose();
            else Symbols.Define(number, new(Picture: icon));
        }
        Log.LogChannel("[SpriteAssetManager] Downloaded texture applied successfully");
    }
}
