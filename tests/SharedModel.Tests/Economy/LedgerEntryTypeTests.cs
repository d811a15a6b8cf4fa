using System.Reflection;
using Kinloft.Common;

namespace SharedModel.Tests.Economy;

public class LedgerEntryTypeTests
{
    static T[] Known<T>() => [.. typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (T)field.GetValue(null)!)];

    [Fact]
    public void Every_known_value_is_told_apart_by_what_travels()
    {
        Assert.Distinct(Known<LedgerEntryType>().Select(type => type.InternalValue));
        Assert.Distinct(Known<LedgerEntryType>().Select(type => type.LegacyValue).OfType<int>());
        Assert.Distinct(Known<ReferenceType>().Select(type => type.InternalValue));
        Assert.Distinct(Known<ReferenceType>().Select(type => type.LegacyValue).OfType<int>());
    }

    [Fact]
    public void An_entry_that_came_back_from_a_request_equals_the_one_that_left()
    {
        LedgerEntryTypeDto? sent = LedgerEntryType.CampaignEntryCost;
        LedgerEntryType? received = sent;

        Assert.NotSame(LedgerEntryType.CampaignEntryCost, received);
        Assert.True(received == LedgerEntryType.CampaignEntryCost);
        Assert.Contains(received, new HashSet<LedgerEntryType?> { LedgerEntryType.CampaignEntryCost });
        Assert.Equal(StandardTransactionSubTypes.EntryCost, received!.CrandleTransactionSubType);
        Assert.Equal("consume", received.CrandleTransactionSubType!.CrandleTransactionType);
    }

    [Fact]
    public void No_entry_stays_no_entry()
    {
        LedgerEntryTypeDto? nothing = null;
        LedgerEntryType? converted = nothing;

        Assert.True(converted == null);
        Assert.True(LedgerEntryType.Unknown != converted);
        Assert.False(LedgerEntryType.Unknown.Equals(converted));
    }
}
