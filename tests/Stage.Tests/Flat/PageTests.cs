using System.Numerics;
using SkiaSharp;
using Stage;

public class PageTests : StageTest
{
    [Fact]
    public void APageShowsEveryWidget()
    {
        var canvas = TestPage.Build();
        string folder = Path.Combine(AppContext.BaseDirectory, "artifacts");
        foreach (var (name, width, height) in new[] { ("phone", 750, 1624), ("tablet", 1600, 1200), ("window", 400, 720) })
        {
            canvas.SavePng(Path.Combine(folder, $"page-{name}.png"), width, height);
        }
    }
}
