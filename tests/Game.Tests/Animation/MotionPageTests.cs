using Hollyrest;
using Stage;

/// Taps every card of the animation page and checks that something on it moves.
public class MotionPageTests : StageTest
{
    const int Width = 375, Height = 1300;

    [Fact]
    public void Every_card_moves_when_it_is_tapped()
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (Width, Height);
        var page = Templates.Create("MotionPage", canvas.Object)!;
        Frames(2);
        foreach (var card in page.AllBelow<Button>().ToList())
        {
            string before = Look(card);
            card.Press();
            bool moved = false;
            for (int i = 0; i < 20 && !moved; i++)
            {
                Frames(5);
                moved = Look(card) != before;
            }
            Assert.True(moved, card.Object.Below<Label>()?.Text);
        }
        Frames(300);
        canvas.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", "motion.png"), Width * 2, Height * 2);
    }

    /// Position, rotation, opacity, text and particles of everything on the card, to compare frames.
    static string Look(Button card) => string.Join('\n', card.Object.AllBelow<Component>(inactive: true).Select(static one =>
        $"{one.Rectangle.WorldArea} {one.Object.Rotation} {(one as CanvasGroup)?.Alpha} {(one as Label)?.Text} {(one as Particles)?.Count}"));
}
