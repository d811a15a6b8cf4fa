using Stage;

public class AvatarLookTests
{
    [Fact]
    public void Neighbours_hardly_ever_look_the_same() =>
        Assert.True(Enumerable.Range(0, 300).Select(static id => AvatarLook.For($"player {id}")).Distinct().Count() > 290);

    /// Friends recognise a player by the generated avatar, so it must never change.
    [Fact]
    public void Players_keep_their_face_whatever_the_game_learns()
    {
        var look = AvatarLook.For("20418837");
        Assert.Equal("Bun None True False", $"{look.Cut} {look.Hat} {look.HasGlasses} {look.HasBeard}");
        SkiaSharp.SKColor[] colors = [look.Skin, look.Hair, look.Shirt];
        Assert.Equal("#ffc98a5e #ff2b211e #fff5b83d", string.Join(' ', colors));
    }
}
