using System.Globalization;
using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class TypeUtilityTests
{
    public static TheoryData<object?, Type, object?> Conversions => new()
    {
        { "12", typeof(int), 12 },
        { "", typeof(int?), null },
        { "7", typeof(int?), 7 },
        { 5, typeof(string), "5" },
        { null, typeof(int), null },
        { "Wifi", typeof(Network), Network.Wifi },
        { "1.02:03:04.5", typeof(TimeSpan), new TimeSpan(1, 2, 3, 4, 500) },
        { "True", typeof(bool), true },
        { 3, typeof(double), 3.0 },
        { new[] { "1", "2" }, typeof(List<int>), new List<int> { 1, 2 } },
    };

    [Theory, MemberData(nameof(Conversions), DisableDiscoveryEnumeration = true)]
    public void Values_become_what_is_wanted(object? value, Type type, object? expected) =>
        Assert.Equal(expected, TypeUtility.ChangeType(value, type));

    [Fact]
    public void Numbers_read_the_same_in_every_country()
    {
        var here = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            Assert.Equal(4.5, new Dictionary<string, string> { ["speed"] = "4.5" }.Get<double>("speed"));
            Assert.Equal("4.5", TypeUtility.ChangeType<string>(4.5));
        }
        finally
        {
            CultureInfo.CurrentCulture = here;
        }
    }

    [Fact]
    public void A_failure_names_the_value_and_both_types() =>
        Assert.Equal(
            "Failed to convert value 'abc' of type 'System.String' to type 'System.Int32'.",
            Assert.Throws<InvalidCastException>(() => TypeUtility.ChangeType("abc", typeof(int))).Message);

    [Fact]
    public void Missing_settings_have_their_default()
    {
        var settings = new Dictionary<string, object?> { ["count"] = 3L };
        Assert.Equal(3, settings.Get<int>("count"));
        Assert.Equal(8, settings.Get("other", 8));
        Assert.False(settings.Get<bool>("other"));
    }

    public static TheoryData<object?, object?, bool> Graphs => new()
    {
        { 1, 1L, false },
        { null, null, true },
        { null, "", false },
        { new List<object> { 1, "a" }, new object[] { 1, "a" }, true },
        { new HashSet<string> { "a" }, new HashSet<string> { "b" }, false },
        { new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, new Dictionary<string, int> { ["b"] = 2, ["a"] = 1 }, true },
        { new Dictionary<string, int> { ["a"] = 1 }, new Dictionary<string, int> { ["b"] = 1 }, false },
        { new ClientVersion(1, 2), new ClientVersion(1, 2), true },
        { new ClientVersion(1, 2), new ClientVersion(1, 3), false },
        { 1.5m, 1, false },
    };

    [Theory, MemberData(nameof(Graphs), DisableDiscoveryEnumeration = true)]
    public void Graphs_are_equal_by_what_they_hold(object? a, object? b, bool expected) =>
        Assert.Equal(expected, StructuralComparison.AreEqual(a, b));

    [Fact]
    public void Only_numbers_are_numeric()
    {
        Assert.All([typeof(byte), typeof(ulong?), typeof(float), typeof(decimal)], type => Assert.True(TypeUtility.IsNumeric(type)));
        Assert.All([typeof(char), typeof(bool), typeof(string), typeof(Network), typeof(DateTime)], type => Assert.False(TypeUtility.IsNumeric(type)));
    }

    enum Network
    {
        Offline,
        Wifi,
    }

    [Theory]
    [InlineData(typeof(IList<>), true)]
    [InlineData(typeof(IList<int>), true)]
    [InlineData(typeof(IList<string>), false)]
    [InlineData(typeof(IDictionary<,>), false)]
    public void Types_know_their_interfaces_open_or_not(Type wanted, bool expected)
    {
        Assert.Equal(expected, TypeUtility.HasInterface(typeof(List<int>), wanted));
        Assert.Throws<InvalidOperationException>(() => TypeUtility.HasInterface(wanted, typeof(string)));
    }

    [Theory]
    [InlineData("42", 42)]
    [InlineData(" true ", true)]
    [InlineData("4.5", "4.5")]
    [InlineData(null, null)]
    public void Texts_are_what_they_look_like(string? text, object? expected) => Assert.Equal(expected, text.TryGetObjectValue());

    [Fact]
    public void Only_what_is_a_number_or_a_name_is_handed_on()
    {
        var settings = new Dictionary<string, string> { ["count"] = "3", ["name"] = "rose" };
        var heard = 0;
        Assert.True(settings.TryConvertValue("count", number => heard = number));
        Assert.Equal(3, heard);
        Assert.False(settings.TryConvertValue("name", _ => Assert.Fail("It is no number.")) || settings.TryConvertValue("other", _ => { }));
        Assert.False(settings.TryConvertValue("count", _ => throw new FormatException()));

        Assert.Equal(Network.Wifi, ((Network?)Network.Wifi).ThrowIfNullOrNotDefined("network"));
        Assert.Throws<ArgumentNullException>(() => default(Network?).ThrowIfNullOrNotDefined("network"));
        Assert.Contains("99 is not a valid enumeration of type: Network",
            Assert.Throws<ArgumentException>(() => ((Network?)99).ThrowIfNullOrNotDefined("network")).Message);
    }
}
