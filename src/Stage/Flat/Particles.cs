using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// Particle emitter: icons such as sparkles, petals or confetti fly off from its rectangle, turn and fade.
[KeptInCopies]
public class Particles : Graphic
{
    /// Fractions of a particle's life in which it grows at the start and fades at the end.
    const float Growing = 0.12f, Fading = 0.5f;

    readonly List<Particle> flying = [];
    double playsUntil = double.NegativeInfinity;
    float unemittedCount;

    public Particles() => ReceivesPointer = false;

    /// Names of icons; each particle shows a random one.
    public IReadOnlyList<string> Kinds { get; set; } = ["Circle"];
    /// Each particle has a random one of these colours.
    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    // Random ranges from X to Y, in canvas units, canvas units a second, and seconds.
    public Vector2 Sizes { get; set; } = new(10, 24);
    public Vector2 Speeds { get; set; } = new(100, 400);
    public Vector2 Lifetimes { get; set; } = new(0.6f, 1.2f);

    /// Middle of the directions in which particles fly, in degrees anticlockwise from the right.
    public float Direction { get; set; } = 90;
    /// Range of the directions in degrees; 360 for all around.
    public float Spread { get; set; } = 360;

    /// Acceleration, such as gravity, in canvas units per second squared.
    public Vector2 Pull { get; set; } = new(0, -300);

    /// Degrees a second at most, to either side.
    public float Spin { get; set; } = 180;

    /// Number of particles that Play emits at once.
    public int Burst { get; set; }
    /// Particles a second while playing.
    public float Rate { get; set; }

    /// Seconds of a play; 0 goes on until it is stopped.
    public float Duration { get; set; }
    public bool PlayOnEnable { get; set; }

    /// Whether particles are still being emitted. Those in flight continue after the end.
    public bool IsPlaying => Loop.Now < playsUntil;
    public int Count => flying.Count;

    public override void OnEnable() { if (PlayOnEnable) Play(); }

    public override void OnDisable()
    {
        Stop();
        flying.Clear();
    }

    public void Play()
    {
        (playsUntil, unemittedCount) = (Duration > 0 ? Loop.Now + Duration : double.PositiveInfinity, 0);
        Emit(Burst);
    }

    public void Stop() => playsUntil = double.NegativeInfinity;

    /// From a place in the world, or from anywhere in the rectangle.
    public void Emit(int count, Vector2? place = null)
    {
        for (int i = 0; i < count; i++)
        {
            float way = (Direction + Spread * (Random.Shared.NextSingle() - 0.5f)) * MathF.PI / 180;
            var area = Rectangle.Area;
            var from = place is { } point ? Rectangle.ToLocal(point) : new(Between(new(area.XMin, area.XMax)), Between(new(area.YMin, area.YMax)));
            Add(from, Between(Sizes), Between(Speeds) * new Vector2(MathF.Cos(way), MathF.Sin(way)));
        }
    }

    /// Emits one particle with this size and velocity.
    public void Emit(Vector2 place, float size, Vector2 velocity) => Add(Rectangle.ToLocal(place), size, velocity);

    void Add(Vector2 place, float size, Vector2 velocity)
    {
        flying.Add(new()
        {
            Place = place, Velocity = velocity, Size = size, LifetimeSeconds = Between(Lifetimes),
            Angle = 360 * Random.Shared.NextSingle(), Spin = Between(new(-Spin, Spin)),
            Kind = Random.Shared.Next(Kinds.Count), Color = Random.Shared.Next(Colors.Count),
        });
        Redraw();
    }

    static float Between(Vector2 range) => range.X + (range.Y - range.X) * Random.Shared.NextSingle();

    public override void OnUpdate()
    {
        if (IsPlaying)
        {
            unemittedCount += Rate * Loop.Delta;
            Emit((int)unemittedCount);
            unemittedCount -= (int)unemittedCount;
        }
        if (flying.Count == 0) return;
        foreach (ref var thing in CollectionsMarshal.AsSpan(flying)) thing.Move(Pull, Loop.Delta);
        flying.RemoveAll(static thing => thing.Age >= 1);
        Redraw();
    }

    public override SKRect Extent(SKRect area)
    {
        var extent = SKRect.Empty;
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(flying))
        {
            var around = SKRect.Inflate(new(thing.Place.X, -thing.Place.Y, thing.Place.X, -thing.Place.Y), thing.Size, thing.Size);
            extent = extent.IsEmpty ? around : SKRect.Union(extent, around);
        }
        extent.Offset(-Rectangle.Area.XMin, Rectangle.Area.YMax);
        return extent;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Translate(-Rectangle.Area.XMin, Rectangle.Area.YMax);
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(flying))
        {
            float size = thing.Size * Math.Min(1, thing.Age / Growing), alpha = Math.Min(1, (1 - thing.Age) / Fading);
            int saved = canvas.Save();
            canvas.Translate(thing.Place.X, -thing.Place.Y);
            canvas.RotateDegrees(-thing.Angle);
            var color = Colors[thing.Color] * Color;
            Icon.Draw(canvas, Kinds[thing.Kind], SKRect.Create(-size / 2, -size / 2, size, size), color.WithAlpha(color.A * alpha));
            canvas.RestoreToCount(saved);
        }
    }

    struct Particle
    {
        public Vector2 Place, Velocity;
        public float Size, LifetimeSeconds, Angle, Spin;
        public int Kind, Color;

        /// Elapsed share of the particle's life, from 0 to 1.
        public float Age;

        public void Move(Vector2 pull, float seconds)
        {
            Velocity += pull * seconds;
            Place += Velocity * seconds;
            Angle += Spin * seconds;
            Age += seconds / LifetimeSeconds;
        }
    }
}
