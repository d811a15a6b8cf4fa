using Hollyrest;
using Stage;

public class KeyboardControlTests() : GameTest(("Offer", """
    <Panel size="600 400">
      <Button name="price" size="200 100" position="-200 0"><With><EnterKey/></With></Button>
      <Button name="yes" size="200 100" position="200 0" active="false"><With><EnterKey/></With></Button>
    </Panel>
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
}
