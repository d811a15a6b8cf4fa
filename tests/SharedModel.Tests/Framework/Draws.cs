namespace SharedModel.Tests.Framework;

/// Gives the drawn numbers that a test wants.
class Draws(params double[] draws) : Random
{
    readonly Queue<double> left = new(draws);

    public override int Next(int maxValue) => Next(0, maxValue);
    public override int Next(int minValue, int maxValue) => (int)left.Dequeue();
    public override double NextDouble() => left.Dequeue();
}
