namespace SharedModel.Tests.Framework;

/// Random numbers that are given by the test.
class Draws(params double[] draws) : Random
{
    readonly Queue<double> left = new(draws);

    public override int Next(int maxValue) => Next(0, maxValue);
    public override int Next(int minValue, int maxValue) => (int)left.Dequeue();
    public override double NextDouble() => left.Dequeue();
}
