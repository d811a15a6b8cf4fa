using System.Numerics;
using Hollyrest;
using Stage;

public class RotationControllerTests : StageTest
{
    [Fact]
    public void A_finger_that_goes_far_up_shows_the_underside_and_one_that_comes_back_the_face()
    {
        var picture = Templates.Parse("<Box size='400 400'><With><RotationController snapThreshold='24' autoRotateSpeed='0'/></With></Box>")!.Copy(Canvas.Create().Object);
        var controller = picture.Get<RotationController>()!;
        controller.Target = new("pin");
        var middle = Finger.Middle(picture);
        var far = new Vector2(0, Machine.ScreenHeight * 0.3f);
        // Which way the top points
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
    }
}
