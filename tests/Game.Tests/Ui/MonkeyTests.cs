using System.Numerics;
using Hollyrest;
using Stage;

/// Monkey test: opens, closes and taps screens and popups at random, and checks that nothing is left over.
public class MonkeyTests : GameTest
{
    static readonly string[] screens = ["ChallengeFeedScreen", "VoteScreen", "StylesScreen", "LostScreen"];
    static readonly string[] popups = ["MessagePopup", "Plain", "Once", "LoginRewardPopup", "LostPopup"];

    static readonly MessageData message = new() { Title = "Oh", ButtonDatas = [new() { Label = "Ok" }] };

    public MonkeyTests() : base(
        ("ChallengeFeedScreen", "<Panel><Image/></Panel>"),
        ("VoteScreen", "<Panel cache='Never'><Image/></Panel>"),
        ("Plain", "<Panel style='popup'><Button style='primary' text='Ok' pressed='OnClosePressed'/></Panel>"),
        ("Once", "<Panel cache='Never' size='400 400'><Image/></Panel>"),
        ("LoginRewardPopup", "<Panel style='popup'><Label text='Hello'/></Panel>"))
    { }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_is_opened_and_closed_in_whatever_order_can_be_left(int seed)
    {
        var dice = new Random(seed);
        canvas.StartGame();
        for (int i = 0; i < 400; i++)
        {
            Do(dice);
            Frames(dice.Next(3) == 0 ? dice.Next(40) : dice.Next(3));
        }
        // Closing a popup opens the next one from the queue or the stack.
        for (int i = 0; i < 400 && (canvas.PopupCount > 0 || i < 2); i++)
        {
            EventManager.Invoke(InputEvent.OnBackPressed);
            Frames(2);
        }
        Frames(120);
        Assert.Equal(0, canvas.PopupCount);
        Assert.Empty(InSight(canvas.Layers.Popups));
        Assert.Empty(InSight(canvas.Layers.ErrorPopups));
        canvas.ClearScreenStack();
        canvas.Transition("ChallengeFeedScreen");
        Frames(2);
        Assert.Equal(canvas.TopScreen, Assert.Single(InSight(canvas.Layers.Screens)));
        Assert.All(TakeErrors(), static error => Assert.Matches("LostScreen|LostPopup", error));
    }

    void Do(Random dice)
    {
        string popup = popups[dice.Next(popups.Length)];
        switch (dice.Next(13))
        {
            case 0: canvas.Transition(screens[dice.Next(screens.Length)]); break;
            case 1: canvas.OpenPopup(popup, message); break;
            case 2: canvas.PushPopup(popup, message); break;
            case 3: canvas.QueuePopup(popup, message); break;
            case 4: canvas.ErrorMessage(message); break;
            case 5: canvas.CloseCurrentPopup(); break;
            case 6: canvas.ClearPopupStack(); break;
            case 7 or 8: EventManager.Invoke(InputEvent.OnBackPressed); break;
            case 9: EventManager.Invoke(InputEvent.OnFooterPressed, screens[dice.Next(2)]); break;
            case 10: Finger.Drag(Anywhere(dice), Anywhere(dice), frames: 4); break;
            default: Finger.Tap(Anywhere(dice)); break;
        }
    }

    static Vector2 Anywhere(Random dice) => new(dice.Next(Machine.ScreenWidth), dice.Next(Machine.ScreenHeight));

    /// Visible views of a layer. Cached views stay active, but far outside the window.
    static List<SceneObject> InSight(Rectangle layer) => [.. layer.Object.Children.Where(child => child.IsActive && MathF.Abs(child.LocalPosition.X) < 5000)];
}
