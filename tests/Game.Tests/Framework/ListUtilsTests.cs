using Hollyrest;

public class ListUtilsTests
{
    [Fact]
    public void A_missing_list_reads_like_an_empty_one()
    {
        List<string>? none = null;
        Assert.True(none.IsEmpty());
        Assert.Equal("rose", none.First("rose"));
        Assert.Null(none.Get(0));
        Assert.Null(none.PopLast());
        Assert.False(none.TryGet(static _ => true, out _));
        none.RemoveRange(5);
        Assert.Empty(none.Split("rose"));
    }

    [Fact]
    public void A_list_falls_apart_by_a_value_or_by_a_question()
    {
        Assert.Equal([["a", "a"], ["a"]], new List<string> { "a", "a", "b", "a" }.Split("a"));
        Assert.Equal([[], ["a"]], new List<string> { "b", "a" }.Split("a"));
        new List<int> { 1, 2, 3, 4 }.Split(static item => item > 2, out var large, out var small);
        Assert.Equal([3, 4], large);
        Assert.Equal([1, 2], small);
    }

    [Fact]
    public void Sorting_keeps_the_order_of_equals() =>
        Assert.Equal(["b1", "b2", "c", "d"], new List<string> { "d", "b1", "c", "b2" }.InsertionSort(static (one, other) => one[0] - other[0]));
}
