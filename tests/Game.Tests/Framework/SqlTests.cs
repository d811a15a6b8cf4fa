using Hollyrest;
using Tollmere.SQL;

public class SqlTests
{
    [Fact]
    public void Values_are_bound_and_keep_their_places_when_pieces_are_put_together()
    {
        Sql live = $"start < {5} AND end > {6}";
        Sql query = $"SELECT * FROM items{SqlUtils.Where(SqlUtils.CombineFiltersWithAND([live, null, Sql.Empty, $"name = {"'; --"}"]))}{SqlUtils.Limit(3)}";
        Assert.Equal("SELECT * FROM items WHERE start < ?1 AND end > ?2 AND name = ?3 LIMIT ?4", query.Text);
        Assert.Equal([5, 6, "'; --", 3], query.Values);
    }

    [Fact]
    public void Pieces_are_equal_when_text_and_values_are()
    {
        List<Sql> filters = [$"id = {1}", $"id = {2}"];
        Assert.True(filters.Remove($"id = {2}"));
        Assert.False(filters.Remove($"id = {2}"));
    }

    [Fact]
    public void What_is_empty_leaves_no_trace()
    {
        Assert.Equal("",
            $"{SqlUtils.Where(null)}{SqlUtils.OrderBy(Sql.Empty)}{SqlUtils.Limit(0)}{SqlUtils.Offset(5, 0)}{SqlUtils.CombineFiltersWithOR([null])}");
        Assert.Equal("(a OR b)", SqlUtils.CombineFiltersWithOR([$"a", null, $"b"]).Text);
        Assert.Equal(" LIMIT -1 OFFSET ?1", SqlUtils.Offset(0, 7).Text);
    }
}
