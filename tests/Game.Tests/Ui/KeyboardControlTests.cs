using Hollyrest;
using Stage;

public class KeyboardControlTests() : GameTest(("Offer", """
    <Panel size="600 400">
      <Button name="price" size="200 100" position="-200 0"><With><DefaultButton/></With></Button>
      <Button name="yes" size="200 100" position="200 0" active="false"><With><DefaultButton/></With></Button>
    </Panel>
    """), ("Garden", """
    <Panel>
      <Button name="done" size="200 100" position="0 300"><With><DefaultButton/></With></Button>
      <Object size="200 100" position="0 -300"><With><CanvasGroup alpha="0" blocksPointer="false"/></With>
        <Button size="200 100"><With><DefaultButton/></With></Button>
      </Object>
    </Panel>
    """), ("Catalogue", """
    <Panel><ScrollView size="400 400" vertical="true"><Box anchor="top stretch" height="900"/></ScrollView></Panel>
    """))
{
    static void Enter()
    {
        Keyboard.Press(Key.Enter);
        Frames(2);
        Keyboard.Release(Key.Enter);
    }

    [Fact]
    public void A_hurried_second_Enter_does_not_answer_what_the_first_one_has_asked()
    {
        var offer = canvas.OpenPopup("Offer")!;
        SceneObject price = offer.Find("price")!, yes = offer.Find("yes")!;
        int bought = 0;
        price.Get<Button>()!.Pressed = () => (price.ActiveSelf, yes.ActiveSelf) = (false, true);
        yes.Get<Button>()!.Pressed = () => bought++;
        Frames(60);
        Enter();
        Enter();
        Assert.Equal((true, 0), (yes.ActiveSelf, bought));
        Frames(40);
        Enter();
        Assert.Equal(1, bought);
    }

    /// On a screen, Enter does nothing while several visible buttons react to it. Invisible ones don't count.
    [Fact]
    public void An_answer_that_nobody_sees_does_not_count()
    {
        int done = 0;
        canvas.Transition("Garden");
        Frames(60);
        canvas.TopScreen!.Find("done")!.Get<Button>()!.Pressed = () => done++;
        Enter();
        Assert.Equal(1, done);
    }

    [Fact]
    public void An_arrow_held_at_the_end_of_a_list_does_not_pull_it_off()
    {
        canvas.Transition("Catalogue");
        Frames(60);
        var list = canvas.TopScreen!.Below<ScrollView>()!;
        foreach (var (key, end) in ((Key, float)[])[(Key.Up, 0), (Key.Down, 500)])
        {
            Keyboard.Press(key);
            Frames(90);
            Assert.InRange(list.Content.AnchoredPosition.Y, end - 60, end + 60);
            Keyboard.Release(key);
        }
    }
}
