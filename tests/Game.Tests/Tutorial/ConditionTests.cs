using Hollyrest;
using Kinloft.Client.Config;
using Tollmere;

public class ConditionTests : GameTest
{
    public ConditionTests()
    {
        (Stage.Folders.Data, Stage.Folders.Cache) = (folder, folder);
        ClaimMainThread();
        Engine.Add<NUFManager>();
    }

    readonly string folder = Directory.CreateTempSubdirectory("hollyrest").FullName;

    static bool Test(string type, string rest = "")
    {
        string condition = $$"""{"type": "NUFConditional_{{type}}" {{(rest.Length > 0 ? "," : "")}} {{rest}}}""";
        return NUFParse.ParseCondition(LocalStorage.ParseJsonDictionary(condition))!.TestCondition();
    }

    static bool Flag(string valueType, string operation, string value) =>
        Test("PersistentKey", $$"""   "key": "{{valueType}}Flag", "valuetype": "{{valueType}}", "operation": "{{operation}}", "value": "{{value}}"   """);

    [Theory]
    // The player's value is the left operand: an int of 5, a float of 2.5, a bool that is true, or the string "Rose".
    [InlineData("int", ">=", "5", true)]
    [InlineData("int", ">=", "6", false)]
    [InlineData("int", "<=", "5", true)]
    [InlineData("int", ">", "5", false)]
    [InlineData("int", "<", " +6 ", true)]
    [InlineData("int", "=", "5", true)]
    [InlineData("int", "==", "4", false)]
    [InlineData("int", "!=", "5", false)]
    [InlineData("int", "<>", "4", true)]
    [InlineData("int", "/=", "4", true)]
    [InlineData("float", ">", "2.4", true)]
    [InlineData("float", "=", "2.5", true)]
    [InlineData("bool", ">", "TRUE", true)]
    [InlineData("bool", "=", "false", false)]
    [InlineData("string", "!=", "Rose", true)]
    [InlineData("string", "=", "rose", false)]
    public void A_flag_is_compared_with_what_the_file_says(string valueType, string operation, string value, bool holds)
    {
        NUFManager.SaveFlag("intFlag", 5);
        NUFManager.SaveFlag("floatFlag", 2.5f);
        NUFManager.SaveFlag("boolFlag", true);
        NUFManager.SaveFlag("stringFlag", "Rose");
        Assert.Equal(holds, Flag(valueType, operation, value));
    }

    [Theory]
    [InlineData("""   "key": "five", "valuetype": "int", "value": 5   """, false, "Failed to parse int from: ")]
    [InlineData("""   "key": "none", "valuetype": "int", "value": "many", "operation": "=="   """, true, "Failed to parse int from: many")]
    [InlineData("""   "key": "none", "valuetype": "int", "value": "0", "operation": "=>"   """, false, "Unrecognized Operation: =>")]
    [InlineData("""   "key": "none", "valuetype": "int"   """, false, "NUFConditional_PersistentKey can't compare 0 with nothing: its valuetype is int.")]
    public void What_a_file_says_wrong_is_reported(string written, bool holds, string error)
    {
        Log.SetChannel(Log.Channel.NUF, true);
        NUFManager.SaveFlag("five", 5);
        Assert.Equal(holds, Test("PersistentKey", written));
        Assert.Equal([$"[NUF] {error}"], TakeErrors());
    }

    [Fact]
    public void A_setting_of_the_server_goes_before_the_files_level()
    {
        const string AtLeastFour = """   "valuetype": "int", "operation": "<", "value": "4", "configKey": "lesson_level"   """;
        Engine.Add<UserManager>();
        Assert.True(Test("PlayerLevel", AtLeastFour));
        ConfigService.Config["lesson_level"] = "0";
        Assert.False(Test("PlayerLevel", AtLeastFour));
        ConfigService.Config["lesson_level"] = "soon";
        Assert.True(Test("PlayerLevel", AtLeastFour));
    }

    [Theory]
    [InlineData("ChallengeCount", """   "valuetype": "int", "value": "0"   """, true)]
    [InlineData("ChallengeCount", """   "value": "true"   """, false)]
    [InlineData("ChallengeNotEntered", """   "value": "1200"   """, true)]
    [InlineData("ChallengeNotEntered", """   "value": "abc"   """, false)]
    [InlineData("ChallengeNotEntered", "", false)]
    [InlineData("HasItem", """   "table": 1, "id": 2   """, false)]
    [InlineData("HasSproutProgress", "", false)]
    [InlineData("HasSproutProgress", """   "expectedResult": false   """, true)]
    [InlineData("IsFilterActive", """   "value": "None"   """, false)]
    [InlineData("AnyPopupsOpen", """   "value": "false"   """, true)]
    [InlineData("IsChallengeComplete", "", false)]
    [InlineData("HasNotices", "", false)]
    [InlineData("DoesShopBundleExist", "", false)]
    public void A_player_who_has_just_come_has_done_nothing(string type, string rest, bool holds) => Assert.Equal(holds, Test(type, rest));

    public override void Dispose()
    {
        ConfigService.Config.Remove("lesson_level");
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
