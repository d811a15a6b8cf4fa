using System.Numerics;
using Hollyrest.Backend.Gardens;
using Raylib_cs;
using Stage;

namespace Benchmarks;

/// Software rendering: a frame in which a widget moves above a garden at rest, in a wide window, compared with the same frame without a garden.
public sealed class RestingGarden : IMeasure
{
    const int Width = 1500, Height = 950, Rounds = 51;

    public string Name => "resting garden";
    public double Limit => 1.3;

    public double Ratio() => Studio.Draw(static () =>
    {
        if (Machine.HasGraphicsCard) throw new PlatformNotSupportedException("A graphics card draws gardens as they live.");
        Loop.Reset();
        Raylib.SetWindowSize(Width, Height);
        using SkiaInWindow garden = SkiaInWindow.Open(), nothing = SkiaInWindow.Open();
        var bundle = Garden.All[0].Make(filled: true);
        ((SceneObject)bundle.LoadNow(bundle.Names[0])!).Copy();
        var card = new SceneObject("card", Canvas.Create().Object).Add<Box>();
        card.Rectangle.Size = new(600, 900);
        return SideBySide.Ratio(() => Step(garden), () => Cast.RunIsolated(() => Step(nothing)), Rounds);

        bool Step(SkiaInWindow behind)
        {
            card.Object.LocalAngles += new Vector3(0, 0, 1);
            Window.StepHidden(behind);
            return true;
        }
    }).GetAwaiter().GetResult();
}
