/// Falls the same way in every run, as far as it is thrown in the same order. Several threads may throw it.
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
