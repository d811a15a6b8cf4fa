namespace Hollyrest;

/// Lets its object swing about its pivot, less and less, each time it is triggered.
public class DangleAnimation : Component
{
    double startTime;
    bool activated;

    /// Swing from 1 to -1 over time, measured in half periods. The curve is played back and forth (ping-pong) until the object is at rest.
    public Curve MotionCurve { get; set; } = Curve.Parse("0 1, 1 -1");

    // Degrees: amplitude of the first swing, and angle at rest.
    public float StartingAngle { get; set; } = 20;
    public float AngleShift { get; set; }

    // Seconds. During the delay the object hangs at its starting angle.
    public float Delay { get; set; }
    public float DangleDuration { get; set; } = 2;
    public float HalfPeriod { get; set; } = 0.35f;

    public bool FlipDirection { get; set; }

    public void TriggerDangleAnimation() => (startTime, activated) = (Loop.Now, true);

    public override void OnUpdate()
    {
        if (!activated) return;
        float time = (float)(Loop.Now - startTime) - Delay;
        activated = time <= DangleDuration;
        float swing = !activated ? 0 : time < 0 ? 1 : (DangleDuration - time) / DangleDuration * MotionCurve.At(PingPong(time / HalfPeriod));
        Object.LocalAngles = new(0, 0, AngleShift + (FlipDirection ? -swing : swing) * StartingAngle);
    }

    float PingPong(float time)
    {
        float length = MotionCurve.Duration, within = time % (2 * length);
        return within > length ? 2 * length - within : within;
    }
}
