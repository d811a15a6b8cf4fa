using System.Diagnostics;
using Hollyrest.Backend.Gardens;
using SkiaSharp;
using Stage;

namespace Benchmarks;

/// The longest frame while a bundle of 5 MB is loaded, compared with a usual frame of the same garden.
public sealed class LoadedBundle : IMeasure
{
    const int Rounds = 5, Frames = 12;

    public string Name => "bundle";
    public double Limit => 2;

    public double Ratio() => Studio.Draw(static () =>
    {
        Loop.Reset();
        byte[] file = File();
        var garden = Garden.All[0].Make(filled: true);
        ((SceneObject)garden.LoadNow(garden.Names[0])!).Copy();
        for (int i = 0; i < Frames; i++) Window.StepHidden();
        // Median of the rounds, since other programs on the machine may slow down any single frame.
        return Enumerable.Range(0, Rounds).Select(_ => Round(file)).Order().ElementAt(Rounds / 2);
    }).GetAwaiter().GetResult();

    static double Round(byte[] file)
    {
        double usual = Enumerable.Range(0, Frames).Select(static _ => Frame()).Order().ElementAt(Frames / 2);
        double longest = 0;
        for (var loading = Load(file); !loading.IsCompleted;) longest = Math.Max(longest, Frame());
        return longest / usual;
    }

    static async Task Load(byte[] file)
    {
        var bundle = await Bundle.Open(new MemoryStream(file), "bundle");
        await bundle.LoadAll();
        bundle.Unload(withAssets: true);
    }

    static double Frame()
    {
        long started = Stopwatch.GetTimestamp();
        Window.StepHidden();
        return Stopwatch.GetElapsedTime(started).TotalSeconds;
    }

    /// A garden, and a picture of noise that makes the file large because it hardly compresses.
    static byte[] File()
    {
        const int Size = 1024;
        var random = new Random(1);
        var noise = new SKBitmap(Size, Size);
        noise.Pixels = [.. Enumerable.Range(0, Size * Size).Select(_ => new SKColor((uint)random.Next() | 0xFF000000))];
        byte[] png = SKImage.FromBitmap(noise).Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return Garden.All[0].Make(filled: true).Add("noise.png", png).Add(new Material("noisy") { Texture = new("noise", noise) }).ToBytes();
    }
}
