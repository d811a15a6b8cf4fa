using System.Numerics;
using Hollyrest;
using Stage;

public class RotationControllerTests : StageTest
{
    [Fact]
    public void A_finger_that_goes_far_up_shows_the_underside_and_one_that_comes_back_the_face()
    {
        var picture = Templates.Parse("<Box size='400 400'><With><RotationController snapThreshold='24' autoRotateSpeed='0'/></With></Box>")!
            .Copy(Canvas.Create().Object);
        var controller = picture.Get<RotationController>()!;
        controller.Target = new("pin");
        var middle = Finger.Middle(picture);
        var far = new Vector2(0, Machine.ScreenHeight * 0.3f);
        // 1 while the object stands upright, 0 when it lies on its side.
        float Up() => Vector3.Transform(Vector3.UnitY, controller.Target.LocalRotation).Y;

        Finger.Drag(middle, middle + far / 2);
        Frames(200);
        Assert.Equal(1, Up(), 0.01f);
        Finger.Drag(middle, middle + far);
        Frames(200);
        Assert.Equal(0, Up(), 0.01f);
        Finger.Drag(middle, middle - far);
        Frames(200);
        Assert.Equal(1, Up(), 0.01f);

        Finger.Drag(middle, middle + far);
        controller.Target = new("another");
        Frames(200);
        Assert.Equal(1, Up(), 0.01f);
    }

    [Fact]
    public void Under_a_finger_that_rests_on_it_nothing_turns()
    {
        var picture = Templates.Parse("<Box size='400 400'><With><RotationController/></With></Box>")!.Copy(Canvas.Create().Object);
        var target = picture.Get<RotationController>()!.Target = new("plant");
        Frames(60);
        Pointers.Press(0, Finger.Middle(picture));
        Frames(120);
        var before = target.LocalRotation;
        Frames(60);
        Assert.Equal(1, Math.Abs(Quaternion.Dot(before, target.LocalRotation)), 0.0001f);
        Pointers.Release(0);
    }

    [Fact]
    public void What_is_put_away_while_a_finger_turns_it_turns_by_itself_when_it_comes_back()
    {
        var picture = Templates.Parse("<Box size='400 400'><With><RotationController/></With></Box>")!.Copy(Canvas.Create().Object);
        var target = picture.Get<RotationController>()!.Target = new("plant");
        Finger.Hold(Finger.Middle(picture), Finger.Middle(picture) + new Vector2(50, 0));
        picture.ActiveSelf = false;
        Pointers.Release(0);
        picture.ActiveSelf = true;
        Frames(300);
        var before = Face();
        Frames(60);
        Assert.True(Vector3.Distance(before, Face()) > 0.1f);

        Vector3 Face() => Vector3.Transform(Vector3.UnitZ, target.LocalRotation);
    }
}
