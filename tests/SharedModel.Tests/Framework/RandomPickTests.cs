using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class RandomPickTests
{
    static readonly (string Item, int Weight)[] flowers = [("aster", 3), ("buttercup", 0), ("clover", 2)];

    [Theory]
    [InlineData(0, "aster"), InlineData(2, "aster"), InlineData(3, "clover"), InlineData(4, "clover")]
    public void Weights_decide_what_a_draw_picks(int draw, string expected)
    {
        Assert.Equal(expected, flowers.PickRandomWeighted(new Draws(draw)));
        Assert.Equal(expected, flowers.PickRandomWeighted(flower => flower.Weight, new Draws(draw)).Item);
    }

    [Fact]
    public void Without_any_weight_all_have_the_same_chance()
    {
        Assert.Equal("buttercup", flowers.PickRandomWeighted(_ => 0, new Draws(1)).Item);
        Assert.Null(Array.Empty<string>().PickRandomWeighted(_ => 1));
    }

    [Fact]
    public void Weights_too_large_to_add_are_an_error() =>
        Assert.Throws<OverflowException>(() => flowers.PickRandomWeighted(_ => int.MaxValue, new Draws(0)));

    [Theory]
    [InlineData(0.24975, "aster"), InlineData(0.25, "clover"), InlineData(0.9999, "clover")]
    public void Real_weights_share_the_range(double draw, string expected) =>
        Assert.Equal(expected, new[] { ("aster", 1.0), ("clover", 3.0) }.PickRandomWeighted(new Draws(draw)));

    [Fact]
    public void Several_picks_never_repeat_an_item()
    {
        (string, double)[] pairs = [("aster", 1), ("clover", 1), ("aster", 1), ("daisy", 1)];

        Assert.Equal(["aster", "daisy", "clover"], pairs.PickRandomWeightedMultiple(5, new Draws(0, 0.9, 0)));
        Assert.Throws<InvalidOperationException>(() => new[] { ("aster", 0.0) }.PickRandomWeightedMultiple(1, new Draws(0)));
    }

    [Fact]
    public void A_single_pass_chooses_among_those_with_weight()
    {
        Assert.Equal("aster", flowers.Random(flower => flower.Weight, new Draws(2)).Item);
        Assert.Equal("clover", flowers.Random(flower => flower.Weight, new Draws(1)).Item);
        Assert.Null(new[] { "aster" }.RandomOrDefault(_ => 0));
        Assert.StartsWith("source contains no elements having weight > 0.", Assert.Throws<ArgumentException>(() => flowers.Random(_ => 0)).Message);
    }

    [Fact]
    public void Without_a_source_of_their_own_picks_draw_from_the_shared_one()
    {
        CommonServiceFactory.Register<IRandom>(new Shared());
        var row = Enumerable.Range(0, 10).ToList();

        Assert.All(Enumerable.Range(0, 50), _ =>
        {
            var taken = row.TakeRandom(3).ToList();
            Assert.Equal(3, taken.Count);
            Assert.Equal(taken.Distinct().Order(), taken);
        });
        Assert.Equal(row, row.TakeRandom(99));

        var removed = row.RemoveRandom(seed: 5);
        Assert.DoesNotContain(removed, row);
        Assert.Equal(9, row.Count);
    }

    [Fact]
    public void Large_draws_stay_in_their_range()
    {
        var random = new MersenneTwister(7);
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(random.Next(long.MinValue, 3L), long.MinValue, 2));
        Assert.Equal(5, random.Next(5L, 6L));
        Assert.Throws<ArgumentOutOfRangeException>("max", () => random.Next(6L, 6L));
    }

    class Shared : IRandom
    {
        public Random Random { get; } = new(3);
    }
}
