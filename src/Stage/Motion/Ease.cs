namespace Stage;

/// Easing function of a tween: turns the elapsed share of its time into its progress.
public sealed class Ease
{
    enum Side { Whole, In, Out, InOut }

    readonly Func<double, double> rise;
    readonly Side side;

    public Ease(Func<double, double> pace) : this(pace, Side.Whole) { }

    /// Each named ease is one function, which In plays forwards, Out backwards and InOut both.
    Ease(Func<double, double> rise, Side side) => (this.rise, this.side) = (rise, side);

    /// Named eases return exactly 0 and 1 at their ends, since rounding must not keep a tween from its end value.
    public double At(double t) => side switch
    {
        Side.Whole => rise(t),
        _ when t <= 0 => 0,
        _ when t >= 1 => 1,
        Side.In => rise(t),
        Side.Out => 1 - rise(1 - t),
        _ => t < 0.5 ? rise(2 * t) / 2 : 1 - rise(2 - 2 * t) / 2,
    };

    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InSine = In(Sine), OutSine = Out(Sine), InOutSine = InOut(Sine);
    public static readonly Ease InQuad = In(Quad), OutQuad = Out(Quad), InOutQuad = InOut(Quad);
    public static readonly Ease InCubic = In(Cubic), OutCubic = Out(Cubic), InOutCubic = InOut(Cubic);
    public static readonly Ease InQuart = In(Quart), OutQuart = Out(Quart), InOutQuart = InOut(Quart);
    public static readonly Ease InQuint = In(Quint), OutQuint = Out(Quint), InOutQuint = InOut(Quint);
    public static readonly Ease InExpo = In(Expo), OutExpo = Out(Expo), InOutExpo = InOut(Expo);
    public static readonly Ease InCirc = In(Circ), OutCirc = Out(Circ), InOutCirc = InOut(Circ);
    public static readonly Ease InBack = In(Back()), OutBack = Out(Back()), InOutBack = InOut(Back(1.70158 * 1.525));
    public static readonly Ease InElastic = In(Elastic), OutElastic = Out(Elastic), InOutElastic = InOut(Elastic);
    public static readonly Ease InBounce = In(Bounce), OutBounce = Out(Bounce), InOutBounce = InOut(Bounce);

    /// The ease of every new tween that names none.
    public static Ease Default { get; set; } = OutQuad;

    public static implicit operator Ease(Curve curve) => new(t => curve.At((float)t));

    /// Reads the keys of a curve. Templates find the named eases by the names of their fields.
    public static Ease Parse(string keys) => Curve.Parse(keys);

    static Ease In(Func<double, double> rise) => new(rise, Side.In);
    static Ease Out(Func<double, double> rise) => new(rise, Side.Out);
    static Ease InOut(Func<double, double> rise) => new(rise, Side.InOut);

    static double Sine(double t) => 1 - Math.Cos(t * Math.PI / 2);
    static double Quad(double t) => t * t;
    static double Cubic(double t) => t * t * t;
    static double Quart(double t) => t * t * t * t;
    static double Quint(double t) => t * t * t * t * t;
    static double Expo(double t) => Math.Pow(2, 10 * (t - 1));
    static double Circ(double t) => 1 - Math.Sqrt(1 - t * t);
    /// Overshoots by about a tenth.
    static Func<double, double> Back(double overshoot = 1.70158) => t => t * t * ((overshoot + 1) * t - overshoot);
    static double Elastic(double t) => -Math.Pow(2, 10 * (t - 1)) * Math.Sin((t - 1.075) * 2 * Math.PI / 0.3);

    /// A bouncing ball, played backwards: each bounce is higher and longer than the one before.
    static double Bounce(double t)
    {
        (double middle, double height) = (1 - t) switch
        {
            < 1 / 2.75 => (0, 0),
            < 2 / 2.75 => (1.5 / 2.75, 0.75),
            < 2.5 / 2.75 => (2.25 / 2.75, 0.9375),
            _ => (2.625 / 2.75, 0.984375),
        };
        return 1 - (7.5625 * (1 - t - middle) * (1 - t - middle) + height);
    }
}
