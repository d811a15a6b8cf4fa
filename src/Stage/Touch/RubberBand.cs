namespace Stage;

/// Rubber band effect: content that is pulled beyond its end follows less and less, and springs back.
static class RubberBand
{
    const float Give = 0.55f;

    /// How far the content follows a pull, in a view of this length.
    public static float Stretch(float pull, float length) =>
        length <= 0 ? 0 : (1 - 1 / (MathF.Abs(pull) * Give / length + 1)) * length * MathF.Sign(pull);

    /// The inverse of Stretch: the pull that causes a given stretch.
    public static float Unstretch(float stretch, float length) =>
        length <= 0 ? 0 : (1 / (1 - MathF.Min(MathF.Abs(stretch) / length, 0.95f)) - 1) * length / Give * MathF.Sign(stretch);

    /// One frame of a critically damped spring, which comes back in roughly the given duration. Returns the distance to move and the new speed.
    public static (float Way, float Speed) SpringBack(float distance, float speed, float duration, float seconds)
    {
        if (MathF.Abs(distance) < 0.1f && MathF.Abs(speed) < 10) return (distance, 0);
        float stiffness = 2 / MathF.Max(duration, 0.0001f), decay = MathF.Exp(-stiffness * seconds);
        float pull = (speed - stiffness * distance) * seconds;
        return (distance + (pull - distance) * decay, (speed - stiffness * pull) * decay);
    }
}
