using Hollyrest;

public class EconDataTests
{
    static EconData? Read(string json) => JSONUtils.ProcessToObject<EconData>(json);

    [Theory]
    [InlineData("""{"EconFiles":[{"Path":"a","Version":"2"},{"Path":"b"}]}""", true)]
    [InlineData("""{"EconFiles":[{"Path":"b"},{"Path":"a"}]}""", false)]
    [InlineData("""{"EconFiles":[{"Path":"a"}]}""", false)]
    [InlineData("""{"EconFiles":null}""", false)]
    [InlineData("null", false)]
    public void Content_is_new_when_its_paths_are(string json, bool isSame) =>
        Assert.Equal(isSame, Read("""{"EconFiles":[{"Name":"gamedata","Path":"a","Version":"1"},{"Path":"b"}]}""") == Read(json));
}
