using System.Numerics;
using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Benchmarks.Effects;

/// Frames with sixty flying images of rewards and their trails, compared with drawing the bare images.
public sealed class FlyingRewards : IMeasure
{
    const int Width = 750, Height = 1624, Rewards = 6;
    const double Frame = 1 / 60.0, BarelyOn = 1e-9;

    static readonly int[] kinds = [Currency.Coins, Currency.Diamonds, Currency.StoreXP];

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));

    public string Name => "rewards";
    public double Limit => 1.5;

    public double Ratio()
    {
        new SceneObject("Engine").Add<Engine>();
        Engine.Add<LocManager>().LoadOfflineStringsFile();
        var manager = Engine.Add<CanvasManager>();
        var canvas = manager.Layers.Canvas;
        canvas.OwnSize = (Width, Height);
        Engine.IsRunning = true;
        Fly(canvas, Rewards, 30);
        HideTheRest(manager);
        CheckMemory(canvas);

        var flying = Fly(canvas, Rewards, 30);
        return SideBySide.Ratio(() => Show(canvas, BarelyOn), DrawBare(flying));
    }

    void Show(Canvas canvas, double seconds)
    {
        Loop.Step(seconds);
        canvas.Draw(surface.Canvas, Width, Height);
    }

    List<SceneObject> Fly(Canvas canvas, int rewards, int frames)
    {
        // Lets the rewards of the last call land first.
        for (int i = 0; i < 300; i++) Loop.Step(Frame);
        var flying = Enumerable.Range(0, rewards)
            .Select(static i => new FlyUpAnimation(new LineItem(Table.Currency, kinds[i % kinds.Length], 500), new Vector3(120 + i * 100, 400, 0))).ToList();
        flying.ForEach(static reward => reward.SourceAnimation());
        for (int i = 0; i < frames; i++) Show(canvas, Frame);
        return [.. flying.SelectMany(static reward => reward.FlyUpInstanceList)];
    }

    /// Checks that more rewards don't allocate more memory. A canvas on which anything moves allocates the same small amount in each frame.
    void CheckMemory(Canvas canvas)
    {
        long one = MemoryFor(canvas, 1), all = MemoryFor(canvas, Rewards);
        if (all > one) throw new InvalidOperationException($"Flying rewards allocate {all - one} bytes a frame.");
    }

    long MemoryFor(Canvas canvas, int rewards)
    {
        // After 22 frames, the images of all rewards are flying.
        Fly(canvas, rewards, 22);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 15; i++) Show(canvas, Frame);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 15;
    }

    static void HideTheRest(CanvasManager manager)
    {
        var effects = manager.Layers.Effects.Object;
        foreach (var other in effects.Parent!.Children.Concat(effects.Children))
            if (other != effects && other.Below<FlyUpAnimationController>() is null) other.ActiveSelf = false;
    }

    Action DrawBare(List<SceneObject> flying)
    {
        var pictures = flying.Select(static one => (Drawing: one.Below<RewardIcon>()!, Area: one.Rectangle!.WorldArea))
            .Select(static one => (one.Drawing, Area: SKRect.Create(one.Area.Width, one.Area.Height), Place: one.Area.Position)).ToList();
        return () =>
        {
            foreach (var (drawing, area, place) in pictures)
            {
                int saved = surface.Canvas.Save();
                surface.Canvas.Translate(place.X, Height - place.Y - area.Height);
                drawing.Draw(surface.Canvas, area);
                surface.Canvas.RestoreToCount(saved);
            }
        };
    }
}
