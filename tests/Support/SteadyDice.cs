/// Thread-safe random numbers with a fixed seed. They are the same in every run as long as they are drawn in the same order.
sealed class SteadyDice() : Random(7)
{
    readonly Lock turn = new();

    public override int Next()
    {
        lock (turn) return base.Next();
    }

    public override void NextBytes(byte[] buffer)
    {
        lock (turn) base.NextBytes(buffer);
    }

    protected override double Sample()
    {
        lock (turn) return base.Sample();
    }
}
