using System.Globalization;
using System.Numerics;
using Hollyrest;

public class JSONUtilsTests : StageTest
{
    enum Season { Spring, Summer }

    sealed class Bed
    {
        public string Name = "";
        public int Plants;
        public List<int> Rows { get; set; } = [];
    }

    static Dictionary<string, object?> Parsed(string json) => JSONUtils.ProcessToDict<object>(json)!;

    [Fact]
    public void Values_are_read_loosely_whatever_the_language_of_the_device()
    {
        CultureInfo.CurrentCulture = new("de-DE");
        var dict = Parsed("""
            {"whole":12,"half":1.5,"text":"1.5","yes":"TRUE","big":4294967297,"none":null,"season":"summer","at":[1,2.5,"3"],"list":[1,"2",null]}
            """);

        Assert.Equal((12, 1, 7, 7), (dict.GetInt("whole"), dict.GetInt("big"), dict.GetInt("half", 7), dict.GetInt("missing", 7)));
        Assert.Equal((12f, 1.5f, 0f, 7f), (dict.GetFloat("whole"), dict.GetFloat("text"), dict.GetFloat("yes", 7), dict.GetFloat("none", 7)));
        Assert.Equal((true, false, true), (dict.GetBool("yes"), dict.GetBool("text", true), dict.GetBool("whole", true)));
        Assert.Equal((Season.Summer, Season.Spring), (dict.GetEnum<Season>("season"), dict.GetEnum<Season>("text2")));
        Assert.Equal(new Vector3(1, 2.5f, 3), dict.GetVector3("at"));
        Assert.Equal(new Vector3(4, 5, 0), dict.GetVector3("whole", new(4, 5)));
        Assert.Equal([1, 2, 0], dict.GetIntList("list"));
        Assert.Equal([null, "2", null], dict.GetStringList("list"));
        Assert.Empty(dict.GetDict("whole"));
    }

    [Fact]
    public void A_typed_read_converts_numbers_and_reports_what_does_not_fit()
    {
        var dict = Parsed("""{"whole":12,"half":2.5,"big":4294967297,"text":"rose"}""");
        Assert.Equal((12, 2, 12f, 2.5, 12L),
            (dict.Get<int>("whole"), dict.Get<int>("half"), dict.Get<float>("whole"), dict.Get<double>("half"), dict.Get<long>("whole")));
        Assert.Equal("rose", dict.Get("text", "tulip"));
        Assert.Empty(TakeErrors());

        Assert.Equal((7, true, 7), (dict.Get("big", 7), dict.Get("text", true), dict.Get("text", 7)));
        Assert.Equal(3, TakeErrors().Count);
    }

    [Fact]
    public void A_time_survives_being_written_and_read()
    {
        var time = new DateTime(2026, 5, 1, 9, 30, 0, DateTimeKind.Local);
        Assert.Equal(time, Parsed(JSONUtils.ToJsonString(new Dictionary<string, object?> { ["shared"] = time })).Get<DateTime>("shared"));
    }

    [Fact]
    public void Content_is_dated_eight_hours_behind_UTC()
    {
        Assert.Equal(8 * 3600, JSONUtils.QuenlythToUnixTime(new(1970, 1, 1)));
        var dict = Parsed("""{"start":"01/02/1970 00:00","end":5}""");
        Assert.Equal(32 * 3600, dict.GetDateFromString("start", "MM/dd/yyyy HH:mm", 0));
        Assert.Equal(9, dict.GetDateFromString("end", "MM/dd/yyyy HH:mm", 9));
    }

    [Fact]
    public void Columns_of_content_hold_small_lists()
    {
        Assert.Equal([], JSONUtils.ToSmallIntList("[]"));
        Assert.Equal([5, 12], JSONUtils.ToSmallIntList("[5, 12]"));
        Assert.Equal([0.5, 2, 0], JSONUtils.ToSmallDoubleListFromStringArray(" [\"0.5\", 2, x]"));
        Assert.Equal([[1, 2], [], [3]], JSONUtils.ToNestedSmallIntList("[[1, 2],[ ],[3]]"));
        Assert.Equal(["rose", "elm"], JSONUtils.ToSmallObjectList<Bed>("""[{"Name":"rose"},{"Name":"elm","Plants":2}]""").Select(static bed => bed.Name));
        Assert.Empty(JSONUtils.ToSmallObjectList<Bed>("[{"));
        Assert.Contains(TakeErrors(), static error => error.StartsWith("failed to parse\n"));
    }

    [Fact]
    public void Damaged_text_is_no_object()
    {
        Assert.Null(JSONUtils.ProcessToDict<object>("{\"half\":"));
        Assert.Null(JSONUtils.ProcessToDict<object>("[1]"));
        Assert.Empty(JSONUtils.ProcessToDict<string>("[1]")!);
    }

    [Fact]
    public void A_record_takes_only_what_the_text_names()
    {
        var bed = new Bed { Name = "rose", Plants = 3 };
        Assert.Same(bed, JSONUtils.Set("""{"Plants":4,"Rows":[1]}""", bed));
        Assert.Equal("""{"Rows":[1],"Name":"rose","Plants":4}""", JSONUtils.ToJsonString(bed));
        Assert.Equal("\"ids\" : [1,2]", JSONUtils.ToJSON([1, 2], "ids"));
    }
}
