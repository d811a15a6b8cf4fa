using Hollyrest;
using Stage;

public class UserProfileGroupTests : GameTest
{
    [Fact]
    public void Where_nobody_stands_any_more_nothing_of_the_last_one_is_left()
    {
        var group = Templates.Parse("<UserProfileGroup><Label field='nameLabel'/><Label field='score'/><Portrait field='portrait'/></UserProfileGroup>")!
            .Copy(canvas.Layers.Screens.Object).Get<UserProfileGroup>()!;
        group.SetData(new ProfileData { UserId = 7, Name = "Tansy", StarScore = 4.5f });
        Frames(2);
        Assert.All(Words(), static words => Assert.NotEmpty(words));

        group.SetData(null);
        Frames(2);
        Assert.All(Words(), Assert.Empty);
        Assert.Empty(group.Object.Below<Portrait>()!.Seed);

        List<string> Words() => [.. group.Object.AllBelow<Label>().Select(static label => label.Text)];
    }
}
