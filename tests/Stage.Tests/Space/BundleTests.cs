using System.IO.Compression;
using System.Numerics;
using System.Xml.Linq;
using Stage;

public sealed class BundleTests : StageTest
{
    static Bundle Garden()
    {
        var leaves = new Material("leaves") { Color = Color.Parse("#80FF00"), IsTransparent = true };
        leaves.Set("_Softness", 0.25f);
        return new Bundle()
            .Add("garden", XElement.Parse("""
                <Object flat="no">
                  <MeshRenderer name="oak" mesh="oak" sharedMaterials="leaves" position="1 0 -2"/>
                  <MeshInstances name="grass" mesh="oak" scatter="meadow"/>
                </Object>
                """))
            .Add(new MeshBuilder().Box(Vector3.UnitY, new(2), Color.White, Color.White).Build("oak"))
            .Add(leaves)
            .Add(new Scatter("meadow", [Matrix4x4.CreateTranslation(5, 0, 0), Matrix4x4.CreateTranslation(-5, 0, 0)]))
            .Add("notes.txt", "Water it."u8.ToArray());
    }

    Bundle Reopened() => Complete(Bundle.Open(new MemoryStream(Garden().ToBytes()), "garden"));

    [Fact]
    public void What_was_written_is_read_back_with_everything_it_is_made_of()
    {
        var bundle = Reopened();
        Assert.Equal(["garden.xml", "oak.mesh", "leaves.material", "meadow.scatter", "notes.txt"], bundle.Names);

        var garden = ((SceneObject)Complete(bundle.Load(bundle.Names[0]))!).Copy();
        var oak = garden.Find("oak")!.Get<MeshRenderer>()!;
        Assert.Equal(36, oak.Mesh!.VertexCount);
        Assert.Equal(new(new(0, 0, -3), new(2, 2, -1)), oak.Bounds);
        Assert.True(oak.SharedMaterial!.IsTransparent);
        Assert.Equal(0.25f, oak.SharedMaterial.Get("_Softness", 0f));
        Assert.Equal(Color.Parse("#80FF00"), oak.SharedMaterial.Color);
        Assert.Equal(12, garden.Find("grass")!.Get<MeshInstances>()!.Bounds.Size.X);
        Assert.Equal("Water it.", bundle.LoadNow("notes.txt"));
        Assert.Null(Complete(bundle.Load("rose.mesh")));
        Assert.Equal(5, Complete(bundle.LoadAll()).Count);

        bundle.Unload();
        Assert.Equal((0, 0), (bundle.Names.Count, bundle.LoadedCount));
        Assert.Equal(36, garden.Copy().Find("oak")!.Get<MeshRenderer>()!.Mesh!.VertexCount);
    }

    [Fact]
    public void Equal_assets_give_equal_files() => Assert.Equal(Garden().ToBytes(), Garden().ToBytes());

    public static TheoryData<string, Func<byte[]>> BadFiles => new()
    {
        { "empty", () => [] },
        { "foreign", () => "This is a letter, not a garden."u8.ToArray() },
        { "cut off", () => Garden().ToBytes()[..^100] },
        {
            "a changed byte", () => Zip(
                static archive => Write(archive, "a.txt", "four"u8, CompressionLevel.NoCompression),
                static bytes => bytes[bytes.AsSpan().IndexOf("four"u8)] ^= 1)
        },
        { "a name that leaves the folder", () => Zip(static archive => Write(archive, "../../evil.txt", "x"u8)) },
        { "the same name twice", () => Zip(static archive => { Write(archive, "a.txt", "x"u8); Write(archive, "a.txt", "y"u8); }) },
        { "a bomb", () => Zip(static archive =>
            {
                byte[] zeros = new byte[32 << 20];
                for (int i = 0; i < 9; i++) Write(archive, $"{i}.mesh", zeros, CompressionLevel.Fastest);
            }) },
    };

    [Theory, MemberData(nameof(BadFiles), DisableDiscoveryEnumeration = true)]
    public void A_bad_file_is_refused_with_one_clear_error(string what, Func<byte[]> make)
    {
        var error = Assert.Throws<IOException>(() => Bundle.OpenNow(new MemoryStream(make()), "roses"));
        Assert.True(error.Message.StartsWith("The bundle roses is damaged or no bundle at all: "), $"{what}: {error.Message}");
    }

    [Theory]
    [InlineData(new[] { 1, 300_000_000 })]
    [InlineData(new[] { 2, 6, 3 })]
    [InlineData(new[] { -1 })]
    [InlineData(new[] { int.MaxValue, 3 })]
    [InlineData(new int[0])]
    public void A_mesh_with_absurd_counts_is_refused(int[] head)
    {
        byte[] content = [.. head.SelectMany(BitConverter.GetBytes)];
        var error = Assert.Throws<IOException>(() => new Bundle("roses").Add("rose.mesh", content).LoadNow("rose.mesh"));
        Assert.StartsWith("\"rose.mesh\" in the bundle roses can't be read: ", error.Message);
    }

    [Fact]
    public void A_garden_stands_without_the_one_mesh_that_is_damaged()
    {
        var bed = XElement.Parse("<Object flat='no'><MeshRenderer mesh='rose'/><MeshRenderer name='bed'/></Object>");
        var bundle = new Bundle("roses").Add("garden", bed).Add("rose.mesh", [1, 2, 3]);
        var garden = (SceneObject)Complete(bundle.Load("garden.xml"))!;
        Assert.NotNull(garden.Find("bed"));
        Assert.Contains("rose.mesh", Assert.Single(TakeErrors()));
    }

    delegate void Change(byte[] bytes);

    static byte[] Zip(Action<ZipArchive> fill, Change? change = null)
    {
        var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true)) fill(archive);
        byte[] bytes = stream.ToArray();
        change?.Invoke(bytes);
        return bytes;
    }

    static void Write(ZipArchive archive, string name, ReadOnlySpan<byte> content, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var stream = archive.CreateEntry(name, level).Open();
        stream.Write(content);
    }
}
