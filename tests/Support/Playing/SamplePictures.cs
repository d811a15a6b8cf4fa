using Hollyrest;
using SkiaSharp;
using Stage;

/// Replaces downloaded images by generated ones: a hill under a sky, in colours that depend on the address.
static class SamplePictures
{
    public static Package Load(string address)
    {
        var package = new Package(address)
        {
            Cache = Package.CacheSetting.None,
            ProcessMethod = static package =>
            {
                package.Data = new Picture(Draw(package.Address.Sum(static letter => letter) * 47 % 360));
                return Task.CompletedTask;
            },
        };
        _ = package.Load();
        return package;
    }

    static SKImage Draw(int hue)
    {
        using var surface = SKSurface.Create(new SKImageInfo(256, 256));
        using var paint = new SKPaint { IsAntialias = true };
        surface.Canvas.Clear(SKColor.FromHsl(hue, 60, 85));
        paint.Color = SKColor.FromHsl(hue, 80, 95);
        surface.Canvas.DrawCircle(184, 72, 28, paint);
        paint.Color = SKColor.FromHsl((hue + 120) % 360, 35, 55);
        surface.Canvas.DrawCircle(96, 320, 180, paint);
        return surface.Snapshot();
    }
}
