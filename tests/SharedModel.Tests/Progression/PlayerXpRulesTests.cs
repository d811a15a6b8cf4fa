using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.PlayerXp;
using Verrow.Client.Serializers;
using Verrow.Common.Dtos;
using static Kinloft.Common.PlayerXp.Mutators;

namespace SharedModel.Tests.Progression;

public class PlayerXpRulesTests
{
    [Theory]
    [InlineData(false, 2, 50)]
    [InlineData(true, 2, 300)]
    public void Experience_is_turned_into_levels(bool cumulative, int gained, long left)
    {
        var state = new PlayerXpDto { Level = 1, Xp = 300 };
        LevelUpMutator(new PlayerXpServerConfig { UseCumulativeXp = cumulative }, state, new Levels(0, 100, cumulative ? 250 : 150, 999));
        Assert.Equal((1 + gained, left), (state.Level, state.Xp));
    }

    [Theory]
    [InlineData(2, 0, 100, 0)]
    [InlineData(2, 0, 0, 0)]
    [InlineData(3, 0, 0, 100)]
    public void A_level_that_asks_for_nothing_is_only_taken_first(int expected, params int[] required)
    {
        var state = new PlayerXpDto { Level = 1, Xp = 500 };
        LevelUpMutator(new PlayerXpServerConfig(), state, new Levels(required));
        Assert.Equal(expected, state.Level);
    }

    [Theory]
    [InlineData(1, 480, false, false, 580)]
    [InlineData(1, 480, true, false, 500)]
    [InlineData(2, 980, false, true, 1000)]
    [InlineData(3, 1000, false, false, 1100)]
    [InlineData(3, 1000, false, true, null)]
    public void Experience_is_counted_up_to_its_cap(int level, long xp, bool capAtLevel, bool capAtMaxLevel, int? expected)
    {
        var config = new PlayerXpServerConfig { UseCumulativeXp = true, CapAtLevel = capAtLevel, CapAtMaxLevel = capAtMaxLevel };
        var state = new PlayerXpDto { Level = level, Xp = xp };

        Assert.Equal(expected, IncrementXpMutator(config, state, 100, new Levels(0, 500, 1000))?.Xp);
        Assert.Equal(expected ?? xp, state.Xp);
    }

    [Fact]
    public void The_games_own_levels_travel_like_the_frameworks()
    {
        var serializer = new ProtobufSerializer(Serializers.Model);
        static PlayerXpLevelManifestContainer<T> Table<T>(T level) where T : PlayerXpLevelDto =>
            new() { Manifest = new() { Levels = new() { [1] = level }, ServerConfig = new() }, AutoConfigGitHash = "a1" };

        var bytes = serializer.Serialize(Table(new VerrowXpLevelDto { RequiredXp = 100, Enabled = true }));
        Assert.Equal("0A-12-0A-08-08-01-12-04-08-00-10-64-22-06-08-00-10-00-18-00-12-02-61-31", BitConverter.ToString(bytes));
        Assert.Equal(bytes, serializer.Serialize(Table(new PlayerXpLevelDto { RequiredXp = 100 })));

        var read = serializer.Deserialize<PlayerXpLevelManifestContainer<VerrowXpLevelDto>>(bytes);
        Assert.Equal(100, read.Manifest?.Levels?[1].RequiredXp);
        Assert.Equal(new PlayerXpServerConfig(), read.Manifest?.ServerConfig);
    }

    /// Level table with the experience that each level requires, from level 1 on.
    class Levels(params int[] required) : ILevelsConfig
    {
        public string? Variant => null;

        public IPlayerXpLevel? GetCommonLevel(int level) =>
            level >= 1 && level <= required.Length ? new PlayerXpLevelDto { Level = level, RequiredXp = required[level - 1] } : null;

        public IPlayerXpLevel GetCommonMaxLevel() => GetCommonLevel(required.Length)!;
    }
}
