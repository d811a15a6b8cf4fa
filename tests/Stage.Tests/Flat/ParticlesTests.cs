using System.Numerics;
using Stage;

public class ParticlesTests : StageTest
{
    readonly Canvas canvas;

    public ParticlesTests() => canvas = Canvas.Create();

    byte[] Picture()
    {
        using var picture = canvas.ToImage(200, 400);
        return picture.PeekPixels().GetPixelSpan().ToArray();
    }

    [Fact]
    public void Sparkles_fly_beyond_their_source_and_leave_nothing()
    {
        canvas.OwnSize = (200, 400);
        var template = Templates.Parse("<Particles size='10 10' burst='20' rate='30' duration='0.5' speeds='400 800' lifetimes='0.5 1' pull='0 0'/>")!;
        var sparkles = template.Copy(canvas.Object).Get<Particles>()!;
        byte[] before = Picture();
        sparkles.Play();
        Assert.Equal(20, sparkles.Count);
        Frames(24);
        Assert.InRange(sparkles.Count, 25, 35);
        Assert.NotEqual(before, Picture());
        var area = sparkles.Extent(new(0, 0, 10, 10));
        Assert.True(area.Width > 300 && area.Contains(5, 5), $"{area}");
        Frames(70);
        Assert.Equal((0, false), (sparkles.Count, sparkles.IsPlaying));
        Assert.Equal(before, Picture());
    }

    [Fact]
    public void One_flies_from_where_it_is_told_to()
    {
        var sparkles = Templates.Parse("<Particles size='10 10' pull='0 0' lifetimes='9 9'/>")!.Copy(canvas.Object).Get<Particles>()!;
        var place = sparkles.Rectangle.WorldArea.Center + new Vector2(50, 0);
        sparkles.Emit(place, 10, new(0, 60));
        Frames(30);
        // The particle has moved up by 30 units in half a second. In this area, Y points down.
        float units = 50 / sparkles.Object.WorldScale.X;
        var area = sparkles.Extent(new(0, 0, 10, 10));
        Assert.Equal(5 + units, area.MidX, 0.01f);
        Assert.Equal(5 - 30, area.MidY, 0.01f);
    }
}
