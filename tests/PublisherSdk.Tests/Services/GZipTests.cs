using Aldervane.Common;

public class GZipTests : SdkTest
{
    [Theory]
    [InlineData("")]
    [InlineData("Käfer, Käfer, Käfer")]
    public void Texts_are_packed_and_come_out_as_they_were(string text)
    {
        byte[] packed = AldervaneGZipUtil.Compress(text);
        Assert.Equal(text, AldervaneGZipUtil.DecompressAndDecode(packed));
        string file = Path.Combine(Directory.CreateDirectory(Folders.Data).FullName, "packed");
        File.WriteAllBytes(file, packed);
        Assert.True(AldervaneGZipUtil.FileIsGZipped(file));
        File.WriteAllBytes(file, packed[..1]);
        Assert.False(AldervaneGZipUtil.FileIsGZipped(file));
    }
}
