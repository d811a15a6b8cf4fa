using System.Reflection;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;
using Verrow.Common;
using Verrow.Common.Analytics;
using Verrow.Common.Constants;
using static Verrow.Common.LeaderboardsEnums;

namespace SharedModel.Tests.Game;

public class VocabularyTests
{
    [Theory]
    [InlineData(LeaderboardMonths.December, "Winter")]
    [InlineData(LeaderboardMonths.March, "Spring")]
    [InlineData(LeaderboardMonths.January | LeaderboardMonths.February, "Winter")]
    [InlineData(LeaderboardMonths.February | LeaderboardMonths.March)]
    [InlineData(LeaderboardMonths.Unknown, "Winter", "Spring", "Summer", "Fall")]
    public void Months_belong_to_the_seasons_that_hold_them_all(LeaderboardMonths months, params string[] seasons) =>
        Assert.Equal(seasons, ConstLeaderboards.GetSeasonsForMonth(months));

    [Fact]
    public void Lists_of_constants_miss_none()
    {
        Assert.Equal(Constants(typeof(VerrowFeatures)), VerrowFeatures.Features);
        Assert.Equal(Constants(typeof(ConstLeaderboardTypes)), ConstLeaderboardTypes.AllTypes);
    }

    static IEnumerable<string> Constants(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!);

    [Fact]
    public void An_entry_type_travels_with_the_one_it_belongs_to()
    {
        LedgerEntryTypeDto sent = VerrowLedgerEntryType.EventCurrencyEarn!;
        Assert.Equal(("ChallengeSubmit", "earn"), (sent.InternalValue, sent.CrandleTransactionType));
        Assert.Equal(("ChallengeSubmit", "consume"), (sent.CrandleTransactionSubType!.InternalValue, sent.CrandleTransactionSubType.CrandleTransactionType));
    }

    [Fact]
    public void What_the_game_adds_to_a_plain_type_travels_as_that()
    {
        var serializer = new ProtobufSerializer(Serializers.Create());
        var credit = new CommodityCreditRequest { ReferenceType = VerrowReferenceType.Challenge };
        var purchase = new PurchaseRequest { AnalyticsData = new VerrowGameTransactionAnalyticsData { ReferencePlayId = "play", ItemName = "Rose" } };

        Assert.Equal(("challenge_id", "Challenge"), Sent(credit).ReferenceType is { } type ? (type.InternalValue, type.CrandleReferenceType) : default);
        Assert.Equal("play", Sent(purchase).AnalyticsData!.ReferencePlayId);

        T Sent<T>(T request) where T : Request => serializer.Deserialize<T>(serializer.Serialize(request));
    }
}
