using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class CollectionTests
{
    [Fact]
    public void Parts_are_filled_in_order_up_to_their_size()
    {
        Assert.Equal([[4, 4], [3], [6]], new[] { 4, 4, 3, 6 }.Partition(8, size => size, false));
        Assert.Equal([[4]], new[] { 9, 4 }.Partition(8, size => size, true));
        Assert.Equal([[0, 0]], new[] { 0, 0 }.Partition(0, size => size, true));
        Assert.Throws<ArgumentOutOfRangeException>(() => new[] { 9 }.Partition(8, size => size, false));
    }

    [Fact]
    public void Combinations_come_smallest_first()
    {
        static IEnumerable<string> Words(IEnumerable<IEnumerable<char>> combinations) => combinations.Select(letters => string.Concat(letters));

        Assert.Equal(["a", "b", "c", "ab", "ac", "bc", "abc"], Words("abc".ToList().Combinations()));
        Assert.Equal(["ab", "ac", "bc"], Words("abc".Combinations(2)));
        Assert.Empty("abc".Combinations(0));
        Assert.Empty("abc".Combinations(4));
    }

    [Fact]
    public void Words_are_joined_as_people_say_them() =>
        Assert.Equal(
            ["", "rose", "rose and fern", "rose, fern, and moss"],
            Enumerable.Range(0, 4).Select(count => new[] { "rose", "fern", "moss" }.Take(count).ToList().GramaticalJoin()));

    [Theory]
    [InlineData("ab", "ba", 1)]
    [InlineData("", "abc", 3)]
    [InlineData("abc", null, 3)]
    [InlineData("garden", "graden", 1)]
    [InlineData("ca", "abc", 2)]
    [InlineData("kitten", "sitting", 3)]
    [InlineData("rose", "rose", 0)]
    public void Edits_between_texts_are_counted(string? source, string? target, int expected) =>
        Assert.Equal(expected, source.Difference(target));

    [Theory]
    [InlineData("fern@garden.com", true)]
    [InlineData("f@garden.com", true)]
    [InlineData("fern@192.168.0.1", true)]
    [InlineData("fern@garden.green", false)]
    [InlineData("fern@g.com", false)]
    [InlineData("fern", false)]
    [InlineData(null, false)]
    public void Mail_addresses_are_told_from_other_texts(string? text, bool expected) =>
        Assert.Equal(expected, text.IsValidEmailAddress());

    [Fact]
    public void A_text_that_is_too_long_for_a_mail_address_isnt_looked_through() =>
        Assert.False($"{new string('a', 60_000)}@garden.com".IsValidEmailAddress());

    [Fact]
    public void File_names_lose_what_a_disk_refuses() =>
        Assert.Equal("a%252Fb%2Fc", Kinloft.Common.Infrastructure.FileUtility.EncodeFileName("a%2Fb/c"));

    [Fact]
    public void Scrambling_twice_gives_back_the_content()
    {
        byte[] bytes = [1, 2, 3, 4];
        ObfuscatorUtility.Obfuscate(bytes, 1, 2);
        Assert.NotEqual([1, 2, 3, 4], bytes);

        ObfuscatorUtility.Obfuscate(bytes);
        Assert.Equal([2, 3], bytes[1..3]);
    }

    [Theory]
    [InlineData(0), InlineData(-1), InlineData(12345), InlineData(-12345), InlineData(int.MaxValue), InlineData(int.MinValue)]
    public void Masked_numbers_come_back_whole(int value)
    {
        Assert.Equal(value, ObfuscatorUtility.UnobfuscateValue(ObfuscatorUtility.ObfuscateValue(value)));
        Assert.Equal(value, ObfuscatorUtility.UnobfuscateValue(ObfuscatorUtility.ObfuscateValue((long)value)));
    }

    [Fact]
    public void What_occurs_twice_is_neither_the_only_one_nor_counted_twice()
    {
        int[] numbers = [3, 1, 3, 4, 6, 4];
        Assert.Equal([1, 0, 0], new[] { numbers.GetIfSingle(one => one < 2), numbers.GetIfSingle(one => one == 3), numbers.GetIfSingle(one => one > 9) });
        Assert.Equal([3, 4, 6], numbers.DeDuplicate(one => one % 2, one => one % 2 == 1));
        Assert.Equal([3, 4, 0], new[] { numbers.GetValueOrLast(0), numbers.GetValueOrLast(99), default(int[]).GetValueOrLast(0) });
    }

    [Fact]
    public void The_last_dictionary_decides_and_blank_words_count_for_nothing()
    {
        var merged = new Dictionary<string, int>[] { new() { ["a"] = 1 }, new() { ["a"] = 2, ["b"] = 3 } }.MergeDicts();
        Assert.Equal((2, 3), (merged["a"], merged["b"]));
        HashSet<string> words = ["rose"];
        Assert.Equal([false, false, false, true], new[] { null, " ", "rose", "fern" }.Select(word => words.AddNonEmpty(word)));
    }

    [Fact]
    public void What_is_taken_out_of_a_list_has_left_it()
    {
        List<int> numbers = [1, 2, 3, 4, 5];
        Assert.Equal([[1, 2], [3, 4], [5]], numbers.PartitionEnum(2));
        Assert.Equal([4, 5], numbers.ZQTakeLast(2));
        Assert.Equal([1, 2], numbers.TakeOut(2));
        Assert.Equal([3, 4, 5], numbers);
        Assert.Equal([3, 4, 5], numbers.TakeOut(9));
        Assert.Empty(numbers);
    }

    [Fact]
    public void Texts_that_arrived_as_one_are_parted()
    {
        Assert.Equal(["rose", " fern"], new[] { "rose,, fern" }.FixPotentialyPoorlyFormedArray());
        Assert.Equal(["rose,fern", "moss"], new[] { "rose,fern", "moss" }.FixPotentialyPoorlyFormedArray());
    }

    [Fact]
    public void Entries_are_merged_turned_round_and_added_up()
    {
        Dictionary<string, string?> plants = new() { ["rose"] = "red" };
        Assert.Same(plants, plants.Merge(new Dictionary<string, string?> { ["rose"] = null, ["fern"] = "green" }, mergeNulls: false));
        Assert.Equal(("red", "fern"), (plants["rose"], new Dictionary<string, string> { ["fern"] = "green" }.Invert()["green"]));
        Assert.Null(plants.Merge(new Dictionary<string, string?> { ["rose"] = null }, mergeNulls: true)["rose"]);

        Assert.Equal(new Dictionary<char, int> { ['x'] = 6, ['y'] = 2 }, new[] { ('x', 1), ('y', 2), ('x', 5) }.Collect(static one => one.Item1, static one => one.Item2));
        Assert.Equal(1, new[] { ('x', 1), ('x', 5) }.ToDistinctDictionary(static one => one.Item1, static one => one.Item2)['x']);
        Dictionary<string, int> counts = [];
        counts.IncrementValue("rose", 2);
        counts.IncrementValue("rose", 3);
        Assert.Equal(5, counts["rose"]);
    }

    [Fact]
    public void Loose_values_become_what_is_wanted()
    {
        Assert.Equal((12, null, "5"), ("12".Coerce<int>(), "".Coerce<int?>(), 5.Coerce<string>()));
        Assert.Equal("List_Int32", typeof(List<int>).GetFriendlyName());
        Assert.Equal(("D41D8CD98F00B204E9800998ECF8427E", "?".Md5()), ("".Md5(), "ä".Md5()));
    }
}
