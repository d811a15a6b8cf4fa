using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class MersenneTwisterTests
{
    /// The generator's published check: the ten thousandth output of the seed 5489 is 4123659995.
    [Fact]
    public void It_is_the_generator_that_others_have()
    {
        var random = new MersenneTwister(5489);
        for (var i = 1; i < 10_000; i++) random.NextDouble();
        Assert.Equal(4123659995 / 4294967296.0, random.NextDouble());
    }

    [Theory]
    [InlineData(-3, 4)]
    [InlineData(int.MinValue, int.MaxValue)]
    [InlineData(0, int.MaxValue)]
    [InlineData(5, 6)]
    public void Draws_stay_within_their_bounds(int low, int high)
    {
        var random = new MersenneTwister(1);
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(random.Next(low, high), low, high - 1));
    }
}
